namespace QuillmoorGames;

/// <summary>Lets stand-ins misbehave, to try out what the game does when an outside service is late, fails or is silent.</summary>
public sealed class StandInConfig : Asset
{
    /// <summary>By the service's name, such as "Firebase". Those that aren't named answer at once that all is well.</summary>
    public Dictionary<string, StandInAnswer> Answers = [];
}

public class StandInAnswer
{
    /// <summary>Seconds until it answers.</summary>
    public float Delay;

    /// <summary>0 for a service that never answers. Some answer twice.</summary>
    public int Times = 1;

    /// <summary>What it says has gone wrong.</summary>
    public string Error = "";

    internal string? Problem => Error == "" ? null : Error;
}
