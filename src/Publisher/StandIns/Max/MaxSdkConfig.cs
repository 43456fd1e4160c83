using QuillmoorGames.MarqueeModule.Services.Applovin;
namespace QuillmoorGames;

/// <summary>The ads that the stand-in for MAX has, to try out several units, slow ones, dear ones and those that fail.</summary>
public sealed class MaxSdkConfig : Asset
{
    /// <summary>What a full-screen ad shows. Without it, an ad is over as soon as it is shown.</summary>
    public Template<AdPanel>? Panel;

    /// <summary>What is seen of the others. Without it, nothing is.</summary>
    public Template<AdStrip>? Strip;

    public string CountryCode = "";

    /// <summary>By their identifiers. A unit that isn't here has an ad at once.</summary>
    public Dictionary<string, MaxUnit> Units = [];

    protected override void Check()
    {
        CheckKeys(Units.Keys, "ad unit", QMUtility.LoadConfig<ApplovinMediationServiceConfig>()?.AdUnitIds ?? []);
        foreach (var (name, unit) in Units)
            if (unit.Problem is { } error && !int.TryParse(error, out _)) Report(name, $"expected a number as its Error, found '{error}'");
    }
}

/// <summary>The error of its answer is a number, such as 204 when no network has an ad.</summary>
public sealed class MaxUnit : StandInAnswer
{
    /// <summary>Dollars for one impression.</summary>
    public double Revenue = .005;
    public string Network = "Quillmoor";

    /// <summary>It is loaded and can't be shown all the same.</summary>
    public bool FailsToShow;

    /// <summary>Seconds after which a banner changes by itself; 0 is never.</summary>
    public float Refresh;
}
