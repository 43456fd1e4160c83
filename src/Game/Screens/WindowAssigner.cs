namespace Brindle.Game;

/// <summary>The parts of a window, which also counts how long it stays open.</summary>
public sealed class WindowAssigner : Component
{
    public List<SceneObject> SceneObjectList = [];
    public List<SceneObject> TransformList = [];
    public List<Image> ImageList = [];
    public List<Text> TextUIList = [];
    public List<Button> ButtonList = [];
    public List<Sprite> SpriteList = [];

    /// <summary>Those that stand in the world instead of on the screen.</summary>
    public List<Text> TextList = [];

    /// <summary>Names it in the log.</summary>
    public string WindowCodeTitle = "";

    public EventList OnEnableEvent;

    /// <summary>With the seconds it was open.</summary>
    public EventList<float> OnDestroyEvent;

    /// <summary>Whole seconds of real time.</summary>
    public float timer { get; private set; }

    /// <summary>Once set, the seconds are no longer counted.</summary>
    public bool timerStart { get; set; }

    protected override void OnEnabled()
    {
        OnEnableEvent.Raise();
        Run(CountSeconds());
        Log.Say("Window Open Code:" + WindowCodeTitle);
    }

    public void DestroyWindow()
    {
        Log.Say($"Window Closed Code:{WindowCodeTitle} Opened Time:{timer}");
        OnDestroyEvent.Raise(timer);
        Object.Destroy();
    }

    IEnumerator<Wait> CountSeconds()
    {
        while (!timerStart)
        {
            yield return Wait.RealSeconds(1);
            timer++;
        }
    }
}
