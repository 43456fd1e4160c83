namespace QuillmoorGames;

/// <summary>A short full-screen ad of our own. The game stands still below it.</summary>
public sealed class AdPanel : Component
{
    public float Seconds = 5;

    /// <summary>Shows what is left of the time; {0} are whole seconds.</summary>
    public Text Countdown;
    public string CountdownFormat = "{0}";
    public Image? Progress;

    /// <summary>The words of an ad that pays nothing.</summary>
    public string PlainCountdownFormat = "{0}", PlainClose = "Close";
    public Text? CloseLabel;

    /// <summary>With whether it was watched to its end.</summary>
    public EventList<bool> OnOver;

    double end;

    protected override void OnEnabled()
    {
        end = Time.Real + Seconds;
        Time.Hold(this);
    }

    protected override void OnFrame()
    {
        var left = end - Time.Real;
        Countdown.Value = string.Format(CountdownFormat, Math.Ceiling(Math.Max(left, 0)));
        if (Progress != null) Progress.Fill = 1 - (float)(left / Seconds);
        if (left <= 0) End(watched: true);
    }

    public void PromiseNothing()
    {
        CountdownFormat = PlainCountdownFormat;
        CloseLabel?.Value = PlainClose;
    }

    /// <summary>For those who have better things to do.</summary>
    public void Close() => End(watched: false);

    void End(bool watched)
    {
        Object.DestroyNow();
        OnOver.Raise(watched);
    }

    protected override void OnDisabled() => Time.Release(this);
}
