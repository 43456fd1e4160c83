namespace QuillmoorGames;

/// <summary>Videos that the player chooses to watch for a reward.</summary>
public sealed class RewardedVideoAd() : FullScreenAd("Rewarded Video")
{
    protected override IAdFullScreen? Ad => Marquee.Service?.RewardedVideo;

    /// <summary>Calls back exactly one of the two: when it was watched to its end, or when it was closed early or couldn't be shown.</summary>
    public void Show(Action? onSuccessCallback, Action? onFailCallback, string? adTag = null) => onFailCallback?.Invoke();

    public override void Show(string? adTag = null) => Show(null, null, adTag);
}
