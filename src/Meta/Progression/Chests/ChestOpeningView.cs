namespace Brindle.Meta;

/// <summary>A chest that opens after a few knocks. Then what is in it flies out, one after the other.</summary>
public sealed class ChestOpeningView : Component
{
    public Image Chest;
    public Text Name, Rarity;

    /// <summary>A mark for each knock that it takes, which fills up.</summary>
    public SceneObject Knocks;
    public Template<Slider> KnockMark;

    /// <summary>Only there where it takes knocks. Otherwise it opens by itself, so many seconds after it has landed.</summary>
    public SceneObject[] ForKnocks = [];
    public float OpensAfter = .6f;

    /// <summary>Offers more for a video, unless the chest itself has just taken one.</summary>
    public SceneObject? Double;

    /// <summary>Skip opens it without any more knocks.</summary>
    public Button Knock, Skip, Done;
    public BWK_ChestOpeningAnimControl Stage;

    /// <summary>Sees the chest.</summary>
    public SceneObject? Camera;
    public SceneObject Rewards;

    /// <summary>Shown while it is closed, and once it is open.</summary>
    public SceneObject[] Closed = [], Opened = [];

    BWK_ChestSystem system;
    BWK_ChestData chest;
    List<Content> contents;
    Slider[] marks = [];
    int knocks;
    double ready = double.MaxValue;                     // for the next knock
    bool held, byItself;

    bool IsOpening => knocks == marks.Length;

    internal void Begin(BWK_ChestSystem system, BWK_ChestData chest, bool byItself)
    {
        (this.system, this.chest, this.byItself, contents) = (system, chest, byItself, chest.GetRandomContent());
        foreach (var part in ForKnocks) part.Active = !byItself;
        if (byItself && chest.intervalRequireRV) Double?.Active = false;
        var needed = Math.Clamp(system.constantMultipleClicksToOpen ? system.constantMultipleClicksnNeeded : contents.Count, 1, system.maxClicksToOpen);
        marks = [.. Enumerable.Range(0, needed).Select(_ => KnockMark.Make(parent: Knocks))];
        Chest.Sprite = chest.Closed;
        Chest.Object.Active = chest.Model == null;
        Name.Value = chest.chestName;
        chest.ShowRarity(Rarity);

        Stage.Initialize(chest);
        Stage.Landed += Land;
        Stage.Opened += Give;
        Knock.OnClick += TakeKnock;
        Knock.OnPress += () => held = true;
        Knock.OnRelease += () => held = false;
        Skip.OnClick += Open;
        Done.OnClick += system.FinishOpening;
        Stage.DropChest();
    }

    // ---- Until it is open

    void Land()
    {
        ready = Time.Real;
        system.ChestDroppedEvent.Raise();
        TellReady();
        if (byItself) Run(OpenSoon());
    }

    IEnumerator<Wait> OpenSoon()
    {
        yield return Wait.RealSeconds(OpensAfter);
        Open();
    }

    protected override void OnFrame()
    {
        held &= Knock.Object.ActiveInScene;
        if (held) TakeKnock();
    }

    void TakeKnock()
    {
        if (IsOpening || Time.Real < ready) return;
        ready = Time.Real + system.clickDelay;
        marks[knocks].SlideTo(1, system.ChestTurnUIBarAnimSpeed).InRealTime();
        system.MultipleClickChestClickedEvent.Raise(knocks + 1, marks.Length);
        if (knocks == marks.Length - 1)
        {
            Open();
            return;
        }
        Stage.TurnChestAround(++knocks);
        TellReady();
    }

    /// <summary>The next knock opens it.</summary>
    void TellReady()
    {
        if (knocks == marks.Length - 1) Stage.ChestReadyToOpen();
    }

    void Open()
    {
        if (IsOpening) return;
        knocks = marks.Length;
        foreach (var part in Closed) part.Active = false;
        system.MultipleClicksChestOpenedEvent.Raise();
        Stage.OpenChest();
    }

    // ---- Its lid is up

    void Give()
    {
        Chest.Sprite = chest.Open;
        foreach (var part in Opened) part.Active = true;
        system.GiveRewards(contents, Chest.Object);
        Run(ShowRewards());
    }

    IEnumerator<Wait> ShowRewards()
    {
        var (fly, swell) = (system.rewardsAnimJumpAnimOptions, system.rewardsAnimScaleAnimOptions);
        var rewards = contents.ConvertAll(content => system.CreateChestContentUI(content, Rewards));
        foreach (var (i, reward) in rewards.Index())
            if (reward.Get<Entrance>() is { } entrance) (entrance.From, entrance.Height, entrance.Delay, entrance.Seconds) = (Chest.Object, fly.JumpForce, i * fly.Delay, fly.Duration);
        foreach (var reward in rewards)
        {
            system.RewardsGivenStartEvent.Raise();
            reward.Object.PunchScale(new(1 / 3f), swell.Duration, swings: 1).After(fly.Duration + swell.Delay).InRealTime().OnBegin(system.ARewardIsSpawnedEvent.Raise);
            yield return Wait.RealSeconds(fly.Delay);
        }
        yield return Wait.RealSeconds(fly.Duration);
        if (system.moveCameraAfterRewardAnim) HandleCameraAfterRewards();
    }

    void HandleCameraAfterRewards()
    {
        var (move, grow) = (system.cameraMoveAnimOptions, system.rewardsScaleAnimOptions);
        if (Camera is { } camera) move.Of(camera.MoveLocalTo(camera.LocalPosition + system.cameraMoveDirection, move.Duration));
        grow.Of(Rewards.ScaleTo(system.rewardsScale, grow.Duration));
    }
}
