namespace QuillmoorGames;

/// <summary>Names the logger of a class. Editors offer all these names where <see cref="LoggerConfig"/> fixes levels.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AddToLoggerConfigAttribute(string name) : Attribute
{
    public string Name => name;
}
