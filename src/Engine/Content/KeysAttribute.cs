namespace Brindle;

/// <summary>For a dictionary in content: its keys are the names that such marks carry anywhere in the code. Editors offer them.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class KeysAttribute(Type mark) : Attribute
{
    public Type Mark => mark;
}
