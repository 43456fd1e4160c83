namespace Brindle.Game;

// The level's clock and the stars it takes.
public sealed partial class GManager
{
    public LevelTimer _levelTimer;
    public bool TimerOn, StarSystemOn;
    public SimpleAudioEvent? Timer02Sound, Timer03Sound, Timer04Sound, Timer05Sound;

    /// <summary>Whole seconds so far.</summary>
    public int TimerCache { get; private set; }
    public bool IsTimeStarted { get; private set; }
    public bool IsTimeOver { get; private set; }

    public void TimerStartFunc() { }
    public void TimerPause() { }
    public void TimerReset() { }
    public void LoseStealthStar() { }
    public void AlarmStart() { }
}
