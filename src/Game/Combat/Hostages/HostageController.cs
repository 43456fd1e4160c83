/*
 * Holds a hostage's settings and state and brings him from waiting to the point where the rescue
 * takes over. OnCreated fetches the components that the rest uses, and OnEnabled subscribes to
 * level, alarm and slow motion events. OnStarted then splits: with a start animation he only
 * poses, without health, registration or calls for help; otherwise he gets all three.
 * SetWarningText keeps the one routine that shows and hides the help warning.
 */
namespace Brindle.Game;

/// <summary>Somebody who must not die. Freed, he follows the player or runs to safety.</summary>
public sealed partial class HostageController : Component
{
    public enum StartAnimationType { None, Sitting, Standing, Talking, Clapping, Dancing }

    // ---- How he waits
    public StartAnimationType _startAnimationType;
    /// <summary>
    /// Read only while _startAnimationType is None, since OnStarted returns before them otherwise.
    /// </summary>
    public bool Knee, Stand;

    /// <summary>Gets up at the alarm.</summary>
    public bool _AlarmListenAndRun;

    // ---- What his death means
    public bool FailedWhenDead;
    public string DeadMessage = "Hostage Dead";

    /// <summary>Who goes on after her death has her to save again.</summary>
    public bool ComesBack;
    public float RagdollForce = 120;

    // ---- After he was freed
    public bool FollowPlayerWhenRescued;
    public SceneObject? EscapePoint;
    public float EscapeSpeed = 4, _EscapeDelay = .3f;
    public bool DestroySelfWhenReachPoint;

    // ---- His calls for help
    public bool ShowHelpWarning;
    public SceneObject? HelpWarning;
    public Vector2 HelpRepeatTime = new(10, 15);
    public float HelpWarningTime = 3;

    public SceneObject headBone;
    public SceneObject? healtbar;
    public BWK_PoolerManagerCenter PoolerCenter;
    public Template? BloodEffect;
    public SimpleAudioEvent? GetDamageSound;
    public EventList GetDamageEvent, HostageDeadEvent;

    public BWK_Health _health { get; private set; }
    public Animator _animator { get; private set; }
    public PathAgent _agent { get; private set; }
    public bool Rescued { get; private set; }
    public bool _isDead { get; private set; }

    Outline? _outline;
    float defaultOutlineWidth;
    Slowness slowness;

    static GManager Hub => GManager.instance;

    protected override void OnCreated()
    {
        (_health, _animator, _agent) = (Get<BWK_Health>()!, Object.GetBelow<Animator>()!, Get<PathAgent>()!);
        // Built here because OnEnabled takes its methods as handlers, which would throw on null.
        slowness = new(_agent, _animator, Object.GetBelow<Ragdoll>());
        _outline = Object.GetBelow<Outline>(inactive: true);
        defaultOutlineWidth = _outline?.Width ?? 0;
    }

    protected override void OnEnabled()
    {
        Listen(GManager.OnLevelStart, SetHealth);
        Listen(AlarmDetector.AlarmEvent, AlarmStarted);
        Listen(PlayerManager.SlowMotionStartEvent, slowness.Begin);
        Listen(PlayerManager.SlowMotionFinishEvent, slowness.End);
    }

    protected override void OnStarted()
    {
        if (_startAnimationType != StartAnimationType.None)
        {
            _agent.Enabled = false;
            // The enum member's name is the animator's parameter name, so renaming one breaks its
            // pose; Standing sets no parameter.
            if (_startAnimationType != StartAnimationType.Standing) _animator.Set($"{_startAnimationType}", true);
            return;
        }
        SetHealth();
        if (Knee) _animator.Set("Knee", true);
        if (Stand) _animator.Set("Standing", true);
        Hub._enemyLevelManager.AddHostage(this);
        SetWarningText(ShowHelpWarning);
    }

    /// <summary>Also when the level begins: only then it is sure what kind of level it is.</summary>
    void SetHealth()
    {
        // Needed beside the return in OnStarted, because OnLevelStart calls this for posing
        // hostages too.
        if (_startAnimationType != StartAnimationType.None) return;
        _health.HealthAi = _health.Max = Hub.hostageBaseHealth * Hub.RequestLevelScalingValue(false);
        _health.SetBars();
    }

    /// <summary>
    /// Zero counts as a width of its own; -1 or less brings back the one read in OnCreated.
    /// </summary>
    public void SetOutlineWidth(float width) => _outline?.Width = width > -1 ? width : defaultOutlineWidth;

    // ---- Help

    Routine? helpCycle;

    public void SetWarningText(bool shown)
    {
        ShowHelpWarning = shown;
        // A routine stopped in the middle of a showing would leave the warning on, hence the
        // hiding right after.
        helpCycle?.Stop();
        HelpWarning?.Active = false;
        if (shown && HelpWarning != null) helpCycle = Run(CallForHelp(HelpWarning, Chance.Between(HelpRepeatTime.X, HelpRepeatTime.Y)));
    }

    /// <summary>
    /// Starts no cycle; false lets a running one end at its next check, after the current showing
    /// and pause.
    /// </summary>
    public void SetWarningTextBoolValue(bool shown)
    {
        ShowHelpWarning = shown;
        _agent.Enabled = true;
    }

    /// <summary>
    /// The pause is drawn once per cycle: with 12 seconds out of 10 to 15, the warning shows for 3
    /// and returns every 15.
    /// </summary>
    IEnumerator<Wait> CallForHelp(SceneObject warning, float pause)
    {
        var size = warning.LocalScale;
        var typewriter = warning.GetBelow<Typewriter>(inactive: true);
        while (ShowHelpWarning && !_isDead)
        {
            warning.Active = true;
            warning.ScaleTo(size, .5f).From(Vector3.Zero).With(Ease.BackOut);
            if (typewriter?.Get<Text>() is { } text) typewriter.Show(text.Value);
            yield return HelpWarningTime;
            warning.Active = false;
            yield return pause;
        }
    }

    void AlarmStarted()
    {
        if (!_AlarmListenAndRun || _isDead) return;
        _agent.Enabled = true;
        StandUp();
    }

    void StandUp()
    {
        // Must list each pose that OnStarted can set, or he would keep it after getting up.
        foreach (var pose in (ReadOnlySpan<string>)["Sitting", "Talking", "Clapping", "Dancing", "Knee", "Standing"]) _animator.Set(pose, false);
    }
}
