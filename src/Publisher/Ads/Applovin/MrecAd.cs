/*
 * Supplies the SDK calls for the one MREC view, while UnitPartialScreenAd keeps its state and
 * decides when they are made.
 */
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>There is one unit of this kind, so it takes all that is told as its own.</summary>
sealed class MrecAd() : UnitPartialScreenAd("MREC", MaxSdkCallbacks.MRec)
{
    /// <summary>
    /// Without a configured ID this is empty, which turns Enabled off: Load then ends in LogInvalid
    /// and no view is created.
    /// </summary>
    public override string UnitId => Config.MrecID ?? "";
    protected override bool Hears(string unit) => true;

    protected override void Create()
    {
        MaxSdk.CreateMRec(UnitId, MaxSdkBase.BannerPosition.Centered);
        MaxSdk.SetMRecCustomData(UnitId, UnitRecords.CustomData);
    }

    protected override void ShowView(string? adTag)
    {
        if (!string.IsNullOrEmpty(adTag)) MaxSdk.SetMRecPlacement(UnitId, adTag);
        MaxSdk.ShowMRec(UnitId);
    }

    protected override void HideView() => MaxSdk.HideMRec(UnitId);
    protected override void DestroyView() => MaxSdk.DestroyMRec(UnitId);

    protected override void LogInvalid() => Logger.Error("Mrec ID is invalid");

    protected override void LogEvent(string what)
    {
        var line = $"OnMrecAd{what}: {UnitId}";
        // Must match the word that OnAdLoadFailed passes, or failures would be logged as plain
        // debug lines.
        if (what == "LoadFailed") Logger.Error(line);
        else Logger.Debug(line);
    }
}
