namespace Brindle.Toolkit;

/// <summary>A number that all who hold this asset share. It tells nobody of changes and doesn't save itself.</summary>
public sealed class BWKIntVariables : Asset
{
    public int Value;

    /// <summary>What prices and messages call it.</summary>
    public string Name => System.IO.Path.GetFileName(Path);

    public void IncreaseValue(int i) => Value += i;
    public void DecreaseValue(int i) => Value -= i;
    public void ResetThisValue(int i) => Value = i;
}
