namespace QuillmoorGames;

/// <summary>What has a stand-in. The phone and its notifications are never asked for an answer.</summary>
public enum OutsideService { Adjust, Admost, CloudServices, Firebase, GameAnalytics, MAX, Notifications, Phone, Usercentrics }

/// <summary>Lets stand-ins misbehave, to try out what the game does when an outside service is late, fails or is silent.</summary>
public sealed class StandInConfig : Asset
{
    /// <summary>Those that aren't named answer at once that all is well.</summary>
    public Dictionary<OutsideService, StandInAnswer> Answers = [];

    /// <summary>The link that led to this game before it was there. Adjust tells it at the first start.</summary>
    public string DeferredDeeplink = "";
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
