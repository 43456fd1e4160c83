namespace Brindle.Game;

/// <summary>Changes scenes behind a loading screen, whose two halves slide together over the old scene and apart over the new one.</summary>
public abstract class SceneLoader : Component
{
    static Vector3 aside => new(MathF.Max(700, Canvas.Size.X / 2), 0, 0);       // out of the widest window, too

    public SceneObject? LoadingScreen, LeftLoadingScreen, RightLoadingScreen, SplashRoot, LoadingBarRoot, DownloadBarRoot;
    public float CloseSpeed = .5f;
    public float OpenSpeed = 1;
    public Element? Splash, Logo;
    public Text? versionText;
    public Slider? Slider, DownloadSlider;

    public EventList LoadingStart, LoadingScreenClosedEnd, LoadingScreenOpenedStart, LoadingScreenOpenedEnd;

    /// <summary>Whether the screen covers everything.</summary>
    public bool MenuClosed { get; private set => Curtain.Closed = field = value; }

    const double Longest = 3;                          // seconds that it stays closed for the light of a place

    readonly List<Tween> moving = [];

    protected IEnumerable<Wait> Close()
    {
        LoadingStart.Raise();
        if (MenuClosed) yield break;
        StopMoving();
        LoadingScreen?.Active = true;
        SplashRoot?.Active = false;
        LoadingBarRoot?.Active = false;
        Fade(Logo, 0, 1, .5f);
        Slide(LeftLoadingScreen, -aside, default, CloseSpeed);
        Slide(RightLoadingScreen, aside, default, CloseSpeed);
        yield return Wait.RealSeconds(CloseSpeed);
        ShowClosed();
        Fade(Splash, 0, 1, .5f);
        Fade(versionText, 0, 1, .5f);
        LoadingScreenClosedEnd.Raise();
    }

    /// <summary>As the game begins: nothing is there yet that could be covered.</summary>
    protected void ShowClosed()
    {
        LoadingScreen?.Active = true;
        SplashRoot?.Active = true;
        LoadingBarRoot?.Active = true;
        LeftLoadingScreen?.LocalPosition = default;
        RightLoadingScreen?.LocalPosition = default;
        MenuClosed = true;
    }

    /// <summary>Its bar takes the place of the other one.</summary>
    protected IEnumerable<Wait> Arrive(Download download)
    {
        LoadingBarRoot?.Active = false;
        DownloadBarRoot?.Active = true;
        while (!download.Done)
        {
            DownloadSlider?.Value = download.Progress;
            yield return Wait.Frame;
        }
        DownloadBarRoot?.Active = false;
        LoadingBarRoot?.Active = true;
    }

    protected IEnumerable<Wait> Arrive(Load<Scene> load)
    {
        if (Slider != null) (Slider.Max, Slider.Value) = (1, 0);
        load.Hidden = MenuClosed;
        while (!load.Done)
        {
            if (Slider != null) Slider.Value = MathF.Min(load.Progress / .9f, 1);
            yield return Wait.Frame;
        }
    }

    protected IEnumerable<Wait> Open()
    {
        yield return Wait.Frames(2);                    // the first pictures of a place take longest
        if (!Curtain.IsLit)
        {
            for (var end = Time.Real + Longest; !Curtain.IsLit && Time.Real < end;) yield return Wait.Frame;
            yield return Wait.Frames(2);
        }
        StopMoving();
        LoadingBarRoot?.Active = false;
        LoadingScreenOpenedStart.Raise();
        Fade(Splash, 1, 0, .25f);
        Fade(versionText, 1, 0, .25f);
        Fade(Logo, 1, 0, .5f);
        Slide(LeftLoadingScreen, default, -aside, OpenSpeed);
        Slide(RightLoadingScreen, default, aside, OpenSpeed);
        MenuClosed = false;
        yield return Wait.RealSeconds(OpenSpeed);
        LoadingScreen?.Active = false;
        LoadingScreenOpenedEnd.Raise();
    }

    void Fade(Element? element, float from, float to, float seconds)
    {
        if (element != null) moving.Add(element.FadeTo(to, seconds).From(from).InRealTime());
    }

    void Slide(SceneObject? half, Vector3 from, Vector3 to, float seconds)
    {
        if (half != null) moving.Add(half.MoveLocalTo(to, seconds).From(from).InRealTime());
    }

    /// <summary>The next scene may be asked for while the screen still opens.</summary>
    void StopMoving()
    {
        foreach (var tween in moving) tween.Kill();
        moving.Clear();
    }
}
