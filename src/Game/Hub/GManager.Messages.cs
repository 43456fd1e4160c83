namespace Brindle.Game;

// Short messages over the game.
public sealed partial class GManager
{
    /// <summary>Notices, and news of the fight.</summary>
    public Template<ScreenAssigner> MessageSystem01, HeadShotMessageSystem03;

    /// <summary>The latter for who looks through a scope.</summary>
    public Template<ScreenAssigner> LensNewsTemplate;

    /// <summary>Smaller news, above the others, which comes and goes by itself.</summary>
    public Template<ScreenAssigner> NoteTemplate;

    public Template<ComboView>? ComboMessageSystem02;
    public Template<WindowAssigner>? Window02;
    public SimpleAudioEvent? DeniedSound;

    /// <summary>Seconds between two notices.</summary>
    public float MessageDelayTime = .8f;
    public bool IsMessageShowed { get; private set; }

    /// <summary>They stand in the same place, so a new one takes that of the last. Otherwise each has its time.</summary>
    public bool OneNoticeAtATime;

    static readonly Vector3 aboveNews = new(0, -206, 0);

    SceneObject? lastNotice, lastNews;

    /// <summary>A notice, unless one has just been shown.</summary>
    public void SendMessageTitle(string title, bool tick, float delayTime)
    {
        if (IsMessageShowed) return;
        Run(HoldNoticesBack());
        ShowNotice(title, tick, delayTime);
    }

    /// <summary>A notice that is always shown.</summary>
    public void SendMessageTitle(string title) => ShowNotice(title, false, 1.5f);

    IEnumerator<Wait> HoldNoticesBack()
    {
        IsMessageShowed = true;
        yield return MessageDelayTime;
        IsMessageShowed = false;
    }

    void ShowNotice(string title, bool tick, float seconds)
    {
        if (OneNoticeAtATime && lastNotice != null) lastNotice.Destroy();
        var notice = MessageSystem01.Make(parent: _uiManager.UnderLoadingScreenPoint);
        lastNotice = notice.Object;
        (tick ? notice.MissionMessage! : notice.NormalMessage!).Active = true;
        (tick ? notice.MessageMission! : notice.MessageNormal!).Value = title;
        ShrinkAway(notice.Object, seconds, .5f).InRealTime();       // it lies above the settings, behind which the game stands still
        DeniedSound?.Play(Object);
    }

    static Tween<Vector3> ShrinkAway(SceneObject message, float after, float seconds) =>
        message.ScaleTo(Vector3.Zero, seconds).After(after).With(Ease.BackIn).Then(() => message.Destroy());

    bool ThroughScope => _playerManager is { IsZoomedIn: true, LooksThroughScope: true };
    SceneObject NewsPoint => ThroughScope ? _uiManager.NewsBesideLens : _uiManager.HeadShotSpawnPoint;

    /// <summary>News of the fight, with an icon on either side.</summary>
    public void SendMessageScreenUI(string title, Sprite? left, Sprite? right, float delayTime, Vector3 spawnLocationOffset, Color leftColor, Color rightColor)
    {
        if (lastNews != null) lastNews.Destroy();       // they stand in the same place
        var news = (ThroughScope ? LensNewsTemplate : HeadShotMessageSystem03).Make(spawnLocationOffset, parent: NewsPoint);
        lastNews = news.Object;
        news.NormalMessage!.Active = true;
        news.MessageNormal!.Value = title;
        ShowIcon(news._Image01!, left, leftColor);
        ShowIcon(news._Image02!, right, rightColor);
        news.Object.ScaleTo(Vector3.One, .3f).From(Vector3.Zero).With(Ease.BackOut);
        ShrinkAway(news.Object, delayTime, .3f);

        static void ShowIcon(Image image, Sprite? sprite, Color color)
        {
            if (sprite == null) return;
            image.Object.Active = true;
            image.Sprite = sprite;
            image.Color = color;
        }
    }

    /// <summary>News that takes nobody's place.</summary>
    public void NoteOnScreenUI(string title, Sprite? icon)
    {
        var note = NoteTemplate.Make(aboveNews, parent: NewsPoint);
        note.MessageNormal!.Value = title;
        note._Image01!.Sprite = icon;
    }

    public void SendMessageCombo(string message, string number, string time, bool showTime, Sprite? timeIcon, Sprite? topIcon, Sprite? sideIcon, float delayTime, Vector3 spawnLocation)
    {
        if (ComboMessageSystem02 == null) return;
        var combo = ComboMessageSystem02.Make(spawnLocation, parent: _uiManager.UnderLoadingScreenPoint);
        combo.Message.Value = message;
        combo.Number.Value = number;
        combo.Number.Object.Active = number != "";
        combo.Icon.Sprite = sideIcon;
        combo.Icon.Object.Active = sideIcon != null;
        combo.Time.Active = showTime;
        combo.Seconds.Value = $"'{time}s'";
        combo.SecondsIcon.Sprite = timeIcon;
        combo.Object.MoveLocalTo(spawnLocation + 100 * Vector3.UnitY, .5f).With(Ease.QuartOut);
        ShrinkAway(combo.Object, delayTime, .5f);
    }

    /// <summary>A window with one button that acts and one that only closes it.</summary>
    public void SendWindow2(string title, string message, Action<int>? action, string buttonName, int windowCode)
    {
        if (Window02 == null) return;
        var window = Window02.Make(parent: _uiManager.UnderLoadingScreenPoint);
        var parts = window.Get<QuestionWindowView>()!;
        parts.Title.Value = title;
        parts.Message.Value = message;
        parts.ActLabel.Value = buttonName;
        parts.Close.OnClick += window.DestroyWindow;
        parts.Act.OnClick += () =>
        {
            action?.Invoke(1);
            window.DestroyWindow();
        };
    }

    public void SendOperatorMessage(string message) => _storyController.SendNewMessageFromOperator(message, 2);

    public void MenuDescriptionSwitch() => _uiManager.MenuDescriptionRoot.Active ^= true;

    /// <summary>Adds a text to another letter by letter.</summary>
    public static IEnumerator<Wait> ShowTextOneByOne(string text, Text element, float delayBetweenLetters)
    {
        foreach (var letter in text)
        {
            element.Value += letter;
            yield return delayBetweenLetters;
        }
    }
}
