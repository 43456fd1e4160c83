namespace Brindle.Meta;

// What was in an open chest flies out, one after the other.
public sealed partial class BWK_ChestSystem
{
    /// <summary>Names, amounts and pictures of what was in it, and where it stands.</summary>
    public EventList<(List<string> names, List<int> amounts, List<Sprite> sprites), SceneObject> OnChestOpenEvent;

    /// <summary>A reward takes off, and a reward has landed.</summary>
    public EventList RewardsGivenStartEvent, ARewardIsSpawnedEvent;

    /// <summary>How they fly. The delay lies between two of them.</summary>
    public JumpAnimOptions rewardsAnimJumpAnimOptions = new();

    /// <summary>How each one swells when it lands.</summary>
    public AnimOptions rewardsAnimScaleAnimOptions = new();

    /// <summary>When the last one has landed the chest steps back, and the rewards come forward.</summary>
    public bool moveCameraAfterRewardAnim;
    public Vector3 cameraMoveDirection = new(0, 0, 1), rewardsScale = new(1.1f);
    public AnimOptions cameraMoveAnimOptions = new(), rewardsScaleAnimOptions = new();

    /// <summary>They are paid at once, so that nobody loses them by leaving.</summary>
    void GiveRewards(List<Content> contents, ChestOpeningView screen)
    {
        Preferences.Delete(OpeningKey);
        foreach (var part in screen.Opened) part.Active = true;
        Pay(contents, screen);
        ChestOpenedEvent.Raise();
        onVideo = () =>
        {
            Pay(contents, screen);
            screen.Object.Destroy();
        };
        screen.Done.OnClick += () =>
        {
            onVideo = null;
            screen.Object.Destroy();
        };
        Run(ShowRewards(contents, screen));
    }

    void Pay(List<Content> contents, ChestOpeningView screen) => OnChestOpenEvent.Raise(Content.Bundle(contents), screen.Chest.Object);

    IEnumerator<Wait> ShowRewards(List<Content> contents, ChestOpeningView screen)
    {
        BWK_ChestContentUI[] rewards = [.. contents.Select(content => CreateChestContentUI(content, screen.Rewards))];
        var fly = rewardsAnimJumpAnimOptions;
        foreach (var (i, reward) in rewards.Index())
            if (reward.Get<Entrance>() is { } entrance) (entrance.From, entrance.Height, entrance.Delay, entrance.Seconds) = (screen.Chest.Object, fly.JumpForce, i * fly.Delay, fly.Duration);
        for (var i = 0; i < rewards.Length && screen != null; i++)
        {
            RewardsGivenStartEvent.Raise();
            rewards[i].Object.PunchScale(new(1 / 3f), rewardsAnimScaleAnimOptions.Duration, swings: 1).After(fly.Duration + rewardsAnimScaleAnimOptions.Delay).InRealTime().OnBegin(ARewardIsSpawnedEvent.Raise);
            yield return Wait.RealSeconds(fly.Delay);
        }
        yield return Wait.RealSeconds(fly.Duration);
        if (screen != null && moveCameraAfterRewardAnim) HandleCameraAfterRewards(screen);
    }

    void HandleCameraAfterRewards(ChestOpeningView screen)
    {
        if (screen.Camera is { } camera) cameraMoveAnimOptions.Of(camera.MoveLocalTo(camera.LocalPosition + cameraMoveDirection, cameraMoveAnimOptions.Duration));
        rewardsScaleAnimOptions.Of(screen.Rewards.ScaleTo(rewardsScale, rewardsScaleAnimOptions.Duration));
    }
}
