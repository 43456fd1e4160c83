namespace QuillmoorGames;

/// <summary>One load of an ad, and what the mediation service told about it. Whoever receives it only reads it.</summary>
public sealed class AdDTO
{
    public readonly string UID = Guid.NewGuid().ToString();

    /// <summary>The ad unit.</summary>
    public string Id = "";

    /// <summary>"BANNER", "LEADER", "MREC", "INTER", "REWARDED" or "APPOPEN".</summary>
    public string Format = "";

    /// <summary>The place in the game that it is shown for.</summary>
    public string Tag = "";

    /// <summary>The mediation service, and the network whose ad it chose.</summary>
    public string MediationSource = "", Source = "";

    public string CreativeId = "";
    public string Country = "";
    public DateTime StartLoadingTime = DateTimeUtility.UtcNow;
    public DateTime EndLoadingTime;
    public long WaterfallLatency;                       // milliseconds
    public string NetworkPlacement = "";
    public string RawData = "";

    /// <summary>Cents per thousand impressions.</summary>
    public double Ecpm;

    public AdDTO() => EndLoadingTime = StartLoadingTime;

    public double LoadingDuration => (EndLoadingTime - StartLoadingTime).TotalSeconds;

    /// <summary>From the dollars for one impression.</summary>
    public void SetEcpm(double revenue) => Ecpm = revenue * 100000;
}
