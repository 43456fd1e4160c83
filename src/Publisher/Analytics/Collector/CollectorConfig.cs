namespace QuillmoorGames;

/// <summary>Where reports of how the game is played are collected. Without an address nothing is sent, and nobody is asked.</summary>
public sealed class CollectorConfig : Asset
{
    /// <summary>Takes lists of events in JSON, by POST over https.</summary>
    public string Address = "";

    /// <summary>Sent along as a bearer token, if there is one.</summary>
    public string Key = "";

    /// <summary>What a consent platform calls the collector.</summary>
    public string ConsentTemplate = "";

    /// <summary>Seconds between two reports.</summary>
    public float Pace = 20;
}
