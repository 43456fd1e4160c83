namespace QuillmoorGames;

/// <summary>
/// Lets a field of a registered asset take its value from outside, by this name. On a class it stands for a field that the class
/// has from its base.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class)]
public sealed class RemoteSettingAttribute(string name) : Attribute
{
    public enum Parser { None, JSON }

    public string Name => name;

    /// <summary>Where several fields share a name: this one's own value is the default.</summary>
    public bool UseAsDefault { get; init; }

    /// <summary>With JSON, the value from outside is a text to be parsed.</summary>
    public Parser ParserType { get; init; }

    /// <summary>The inherited field, when this stands on a class.</summary>
    public string? Field { get; init; }

    /// <summary>A number beyond these is somebody's slip, and changes nothing.</summary>
    public double Least { get; init; } = double.NegativeInfinity;
    public double Most { get; init; } = double.PositiveInfinity;

    internal bool Allows(object? value) => value is not (int or long or float or double) || Convert.ToDouble(value) is var number && number >= Least && number <= Most;
}
