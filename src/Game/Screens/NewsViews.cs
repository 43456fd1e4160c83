namespace Brindle.Game;

/// <summary>Explains something once, and goes by itself.</summary>
public sealed class LessonView : Component
{
    public Text Title, Message;
    public Image Picture;
    public CanvasGroup Group;
    public Entrance Entrance;

    /// <summary>How long it stays to be read.</summary>
    public float Seconds = 5;

    /// <summary>How often it is begun at most, by those who never find the time.</summary>
    public int Times = 2;

    const float Fading = .15f, Worth = 2;               // seconds that are worth coming back for

    bool wasShown;

    /// <summary>Whether nobody has time for it just now: then it makes room, and comes back.</summary>
    public Func<bool>? Disturbs { get; set; }

    protected override void OnFrame()
    {
        var shown = Disturbs?.Invoke() != true;
        if (wasShown && !shown && (--Times <= 0 || Seconds < Worth)) Entrance.Close();
        wasShown = shown;
        Group.Alpha = Math.Clamp(Group.Alpha + (shown ? 1 : -1) * Time.RealDelta / Fading, 0, 1);
        if (shown && (Seconds -= Time.RealDelta) <= 0) Entrance.Close();
    }
}

/// <summary>Shows the way to something new.</summary>
public sealed class InvitationView : Component
{
    public Button Go;

    /// <summary>Each of them closes it without going there.</summary>
    public Button[] Close = [];
}

/// <summary>Kills in quick succession. What there is nothing to say about is hidden.</summary>
public sealed class ComboView : Component
{
    public Text Number, Message, Seconds;
    public Image Icon, SecondsIcon;

    /// <summary>Holds the seconds and their icon.</summary>
    public SceneObject Time;
}

/// <summary>A window with one button that acts and one that only closes it.</summary>
public sealed class QuestionWindowView : Component
{
    public Text Title, Message, ActLabel;
    public Button Act, Close;
}
