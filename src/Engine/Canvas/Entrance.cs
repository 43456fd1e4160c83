namespace Brindle;

public enum EntranceWay { Fade, Rise, Drop, Left, Right, Pop, Stamp }

/// <summary>
/// Lets its object and all below come in when it is activated, and go again. It only changes how they look, so that layout and
/// tweens have their way. It runs in real time: menus open while the game stands still.
/// </summary>
[Short("entrance")]
public sealed class Entrance : CanvasPart
{
    public EntranceWay Way;
    public float Delay, Seconds = .35f;

    /// <summary>It leaps out of there, small at first, whatever its way.</summary>
    public SceneObject? From;

    /// <summary>How high it leaps on that way.</summary>
    public float Height = 120;

    /// <summary>Goes away again after so many seconds; 0 stays.</summary>
    public float Hold;

    /// <summary>Closing destroys the object instead of deactivating it.</summary>
    public bool Destroys;

    /// <summary>Nothing in it can be pressed for so many seconds: it comes up while the player still fires.</summary>
    public float Calm;

    public EventList OnOpened, OnClosed;

    const float LongestFrame = .05f;                    // so that a hitch doesn't swallow it

    float age, leaving;
    bool open;

    /// <summary>Activates the object, which lets it come in.</summary>
    public void Open()
    {
        Object.Active = true;
        Closing = false;
    }

    /// <summary>Lets it go out, then deactivates or destroys its object. Meanwhile nothing in it can be pressed.</summary>
    public void Close()
    {
        if (Closing || !Running) return;
        (Closing, leaving) = (true, 0);
    }

    internal bool Closing { get; private set; }

    internal bool Responds => !Closing && age >= Calm;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        (age, open, Closing) = (0, false, false);
    }

    protected override void OnFrame()
    {
        var step = MathF.Min(Time.RealDelta, LongestFrame);
        age += step;
        if (!open && age >= Delay + Seconds)
        {
            open = true;
            OnOpened.Raise();
        }
        if (Hold > 0 && age >= Delay + Seconds + Hold) Close();
        if (!Closing) return;
        leaving += step * 1.6f;                         // it goes quicker than it came
        if (leaving < Seconds) return;
        if (Destroys) Object.Destroy(); else Object.Active = false;
        OnClosed.Raise();
    }

    /// <summary>How far it has come in, from 0 to 1.</summary>
    float Progress => Seconds <= 0 ? age >= Delay ? 1 : 0 : Math.Clamp((age - Delay) / Seconds, 0, 1) * (Closing ? Math.Clamp(1 - leaving / Seconds, 0, 1) : 1);

    internal float Alpha => Easing.Of(Ease.CubicOut, Progress);

    /// <summary>Where its object seems to be, from where it is.</summary>
    internal Matrix3x2 Pose(in Matrix3x2 at)
    {
        var t = Progress;
        if (t >= 1) return Matrix3x2.Identity;
        var away = 1 - Easing.Of(Ease.CubicOut, t);
        if (From != null) return Matrix3x2.CreateScale(1 - .8f * away, at.Translation) * Matrix3x2.CreateTranslation((new Vector2(From.Position.X, From.Position.Y) - at.Translation) * away + new Vector2(0, Height * 4 * t * (1 - t)));
        return Way switch
        {
            EntranceWay.Rise => Matrix3x2.CreateTranslation(0, -32 * away),
            EntranceWay.Drop => Matrix3x2.CreateTranslation(0, 32 * away),
            EntranceWay.Left => Matrix3x2.CreateTranslation(-48 * away, 0),
            EntranceWay.Right => Matrix3x2.CreateTranslation(48 * away, 0),
            EntranceWay.Pop => Matrix3x2.CreateScale(.6f + .4f * Easing.Of(Ease.BackOut, t), at.Translation),
            EntranceWay.Stamp => Matrix3x2.CreateScale(1 + 1.2f * away, at.Translation),
            _ => Matrix3x2.Identity,
        };
    }
}
