namespace Brindle.Toolkit;

/// <summary>A switch that all who hold this asset share.</summary>
public sealed class BWKBoolVariables : Asset
{
    public bool Value;

    public void ChangeValue(bool NewValue) => Value = NewValue;
}
