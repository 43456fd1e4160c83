namespace Brindle.Game;

/// <summary>
/// How vans, bikes and boats set off, take their place before the player, and end. What only some of them do stands in their own types.
/// The player's own bike or jet ski sets off and stops in the same way.
/// </summary>
public abstract class EnemyVehicle : ChaseVehicle
{
    /// <summary>The tag of places where vehicles end, each for one of them.</summary>
    internal const string CrashPoint = "CrashPoint";

    // ---- The ride
    /// <summary>Before the first ride, and before it first comes to the player's front.</summary>
    public float startDelay, moveFrotDelay;
    public float firstSpeedUpTime = 1;
    public float stopAtEndDuration = .5f;

    /// <summary>It is in its place near the player, or begins like that, and swerves there.</summary>
    public bool inPlace;

    // ---- A ride without the player, at the level's start
    public float dummyMoveDuration = .5f, stopatBeginingPercent = .196f, dummyslowDownDuration = .5f;

    // ---- The last one of a chase carries something that has to be shot
    public bool lastVehicle;

    /// <summary>That can be shot from the start, wherever it drives.</summary>
    public bool shootTires;
    public Template? LastEnemyVehiclePrefab;

    // ---- It crashes at the first free point that its radar finds
    public SceneObject? _RadarPoint;
    public float m_Radius = 15, m_minDistance = 5;
    public Layers CrashPointLayer;

    /// <summary>From when it is there.</summary>
    public SceneObject? AccidentParticle;

    public EventList OnVanMoveStart, OnVanMoveFrontStart, OnVanMoveFrontEnd, OnVanDeath;

    /// <summary>Nobody is left to drive it.</summary>
    public bool dying { get; private set; }

    /// <summary>What moves, crashes and is looked at.</summary>
    public SceneObject Body => Model.Children.FirstOrDefault() ?? Model;

    /// <summary>What has to be shot, if it carries that.</summary>
    protected SceneObject? spawnedLastEnemyVehiclePrefab { get; private set; }

    protected Animator? animator { get; private set; }

    Vehicle? vehicle;
    Tween? swerveTween;
    Action? endStopCheck;
    bool IsSearchingCrashPoint, gone;                   // from its track

    /// <summary>What the player rides in.</summary>
    protected abstract ChaseVehicle? Pursuer { get; }

    /// <summary>How far it is to the right of its lane.</summary>
    protected abstract float Side { get; set; }
    protected abstract Outline[] Outlines { get; }

    protected override void OnStarted()
    {
        vehicle = Object.GetAbove<Vehicle>();
        animator = Get<Animator>() ?? Model.Get<Animator>();
        if (!lastVehicle && !shootTires) return;
        spawnedLastEnemyVehiclePrefab = LastEnemyVehiclePrefab!.Make(parent: Body);
        spawnedLastEnemyVehiclePrefab.GetBelow<BWK_Health>()!.Dead += LastVehicleShot;
        ShowLastVehicle(shootTires);
    }

    void ShowLastVehicle(bool shown)
    {
        if (spawnedLastEnemyVehiclePrefab is { } last && last != null) last.Active = shown;
        SetOutlines(shown);
    }

    protected void SetOutlines(bool value)
    {
        foreach (var outline in Outlines) outline.Enabled = value;
    }

    // ---- Setting off

    public void StartMoveAsManuelCall()
    {
        StartSplineFollow();
        trackFollower.Speed = 0;
        SpeedTo(moveSpeed, firstSpeedUpTime);
        OnVanMoveStart.Raise();
    }

    public virtual void StartSplineFollow()
    {
        animator?.Trigger("StartMove");
        Run(StartSplineFollowDelay());
    }

    IEnumerator<Wait> StartSplineFollowDelay()
    {
        yield return startDelay;
        startDelay = 0;
        if (gone) yield break;
        Cruise(moveSpeed);
        trackFollower.Follows = true;
        OnRides();
        if (!stopAtEnd) yield break;
        trackFollower.AtEnd = TrackEnd.Stop;
        endStopCheck ??= When(() => trackFollower.Share >= stopAtEndPercent, StopAtEnd);
    }

    /// <summary>It moves: time to swerve and to fire.</summary>
    protected abstract void OnRides();

    public void DummyStartMove()
    {
        When(() => trackFollower.Share >= stopatBeginingPercent, () => Run(StopEnum(0, dummyslowDownDuration)));
        SpeedControl(dummyMoveSpeed, dummyMoveDuration);
        trackFollower.Follows = true;
    }

    protected virtual void StopAtEnd()
    {
        animator?.Trigger("Stop");
        EndSwerve();
        ShowLastVehicle(false);
        Run(StopEnum(0, stopAtEndDuration));
    }

    // ---- From side to side

    /// <summary>So many metres to the right of the track's middle.</summary>
    public void TakeLane(float side) => MoveAside(side, 1);

    protected Tween<float> MoveAside(float to, float seconds) => Tween(() => Side, value => Side = value, to, seconds).With(Ease.SineInOut);

    /// <summary>For ever, unless it does so already.</summary>
    protected void Swerve(float distance, float seconds, Action? onTurn = null)
    {
        if (swerveTween is not { Done: false }) SwerveTo(-distance);

        void SwerveTo(float side)
        {
            swerveTween = MoveAside(side, seconds).Then(() =>
            {
                onTurn?.Invoke();
                SwerveTo(-side);
            });
            vehicle?.swerveTween = swerveTween;
        }
    }

    protected void EndSwerve() => swerveTween?.Kill();

    // ---- Its place before the player

    public void MoveToPlayerFront()
    {
        if (OnPlayersTrack) Run(MoveToPlayerFrontDelay());
        else When(() => OnPlayersTrack, () => Run(MoveToPlayerFrontDelay()));
    }

    bool OnPlayersTrack => trackFollower.Track == Pursuer?.trackFollower.Track;

    IEnumerator<Wait> MoveToPlayerFrontDelay()
    {
        yield return moveFrotDelay;
        moveFrotDelay = 0;
        OnVanMoveFrontStart.Raise();
        Meet();
    }

    /// <summary>Either of them catches up with the other, and then it takes its place.</summary>
    protected abstract void Meet();

    /// <summary>Whoever waits for that hears of it also when only a wreck is left to catch up with.</summary>
    protected void TakeFront()
    {
        if (!dying)
        {
            inPlace = true;
            if (lastVehicle) ShowLastVehicle(true);
            OnInPlace();
        }
        OnVanMoveFrontEnd.Raise();
    }

    protected abstract void OnInPlace();

    // ---- Its end

    void LastVehicleShot()
    {
        Player.ZoomOut();
        EndSwerve();
        ShowLastVehicle(false);
        Die();
    }

    /// <summary>Once, whatever was its end.</summary>
    public void Die()
    {
        if (dying) return;
        dying = true;
        trackFollower.OnEnd = new();                    // it gets nowhere any more
        Run(DieDelay());
    }

    /// <summary>Rides on for a moment, and then begins its end.</summary>
    protected abstract IEnumerator<Wait> DieDelay();

    protected void SearchCrashPoint()
    {
        IsSearchingCrashPoint = true;
        endStopCheck?.Invoke();
        animator?.Trigger("Shot");
    }

    protected override void OnFrame()
    {
        if (!IsSearchingCrashPoint) return;
        var near = Physics.Overlap((_RadarPoint ?? Object).Position, m_Radius, CrashPointLayer);
        if (near.FirstOrDefault(point => point.Object.Tag == CrashPoint && Vector3.Distance(point.Position, Model.Position) >= m_minDistance) is not { } free) return;
        free.Object.Tag = "Untagged";
        IsSearchingCrashPoint = false;
        Leave();
        CrashAt(free.Object);
    }

    /// <summary>It has left its track and goes there.</summary>
    protected abstract void CrashAt(SceneObject point);

    /// <summary>It has crashed, or rests.</summary>
    protected void EndRide()
    {
        animator?.Trigger("Dead");
        Leave();
        OnVanDeath.Raise();
    }

    void Leave() => (gone, trackFollower.Follows) = (true, false);
}
