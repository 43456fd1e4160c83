namespace QuillmoorGames;

/// <summary>What MAX tells of itself and of its ads.</summary>
public static class MaxSdkBase
{
    public enum ConsentDialogState { Unknown, Applies, DoesNotApply }
    public enum BannerPosition { TopLeft, TopCenter, TopRight, Centered, CenterLeft, CenterRight, BottomLeft, BottomCenter, BottomRight }

    public sealed record SdkConfiguration(bool IsSuccessfullyInitialized, ConsentDialogState ConsentDialogState, string CountryCode);

    /// <summary>The revenue are dollars for one impression.</summary>
    public sealed record AdInfo(string AdUnitIdentifier, string AdFormat, string NetworkName, string NetworkPlacement, string Placement,
        string CreativeIdentifier, double Revenue, WaterfallInfo WaterfallInfo);
    public sealed record WaterfallInfo(long LatencyMillis);

    /// <summary>204: no network has an ad.</summary>
    public sealed record ErrorInfo(int Code, string Message);
    public sealed record Reward(string Label, int Amount);
}
