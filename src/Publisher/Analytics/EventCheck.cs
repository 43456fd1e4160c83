namespace QuillmoorGames;

public enum MessageType { None, Info, Warning, Error }

/// <summary>What there is to say against a part of the configuration. The last message decides how bad it is.</summary>
public readonly record struct EventCheck(MessageType Kind, string Text)
{
    public bool Valid => Kind == MessageType.None;

    /// <summary>Without the warnings.</summary>
    public string Errors => string.Join('\n', (Text ?? "").Split('\n').Where(line => line.StartsWith("[ERROR]")));

    public EventCheck With(MessageType kind, string message) => new(kind, Text + message);
    public EventCheck Error(string message) => With(MessageType.Error, "\n[ERROR] " + message);
    public EventCheck Warning(string message) => With(MessageType.Warning, "\n[WARNING] " + message);
}
