namespace Brindle.Game;

/// <summary>
/// The car that the player rides in, on a track of its own. His view keeps to one van after the other, and the last one decides where
/// he gets out.
/// </summary>
public sealed partial class PlayerVehicleController : ChaseVehicle, ICar
{
    // ---- The ride
    /// <summary>It gets to this speed and then to its own, each in so many seconds.</summary>
    public float initialMoveSpeed = 20, speedUpTime = 1;
    public float playerStartDelay = 1;

    /// <summary>The level begins in the car, if the player's start is an object called "StartPoint".</summary>
    public bool startPlayerInVehicle = true;

    /// <summary>The player's place in it.</summary>
    public PlayerTrigger playerTrigger;

    /// <summary>Where he goes when he has got out.</summary>
    public PlayerTrigger? ExitTrigger;
    public SceneObject vehicleModel;
    public SceneObject? Door;

    // ---- The vans, in the order in which they are fought
    public EnemyVanController[] EnemyVehicles = [];

    /// <summary>How far ahead of it and beside it vans take their places.</summary>
    public float frontOffset = 12, sideOffset = 3;

    // ---- The view
    public AimConstraint aimConstraint;
    public float cameraFollowDuration = 2, cameraUnfollowDuration = 2, cameraFollowDelay = 1.5f;

    /// <summary>How far short of the last van's crash it stops.</summary>
    public float minStopDistance = 15;

    // ---- A ride without the player, at the level's start
    public float stopPercent = .196f;
    public bool StartPoliceSiren;

    // ---- What is heard and seen of it
    public AudioSource? _SirenAudioSource, EngineAudioSource;
    public SceneObject? WindParticle;
    public bool MusicStart;
    public int MusicIndex = 5;

    public EventList DummyMoveStart, MoveStart;

    /// <summary>The van that is looked at.</summary>
    public int CamIndex { get; private set; }

    protected override SceneObject Model => vehicleModel;

    protected override void OnCreated()
    {
        if (startPlayerInVehicle) Scenes.Named("StartPoint")?.Position = playerTrigger.Position;
        trackFollower.Speed = moveSpeed;
        if (EnemyVehicles is [var first, ..]) aimConstraint.Sources = [new() { Target = first.Middle }];
    }

    protected override void OnEnabled() => Listen(GManager.OnLevelCompleted, LevelCompletedListenFunc);

    public void LevelCompletedListenFunc()
    {
        _SirenAudioSource?.Stop();
        if (MusicStart) Hub._musicManager.StopMusicWithPitch(MusicIndex);
    }

    // ---- Setting off

    protected override void OnStarted()
    {
        if (startPlayerInVehicle) playerTrigger.OnPlayerTriggerEnter.Once(BeginInside);
    }

    void BeginInside()
    {
        Player.Object.Parent = playerTrigger.Object.Parent;
        Player._animator?.Trigger("Driving");
        EnterCarStarted();
        EnterCarFinished();
    }

    /// <summary>The player opens its door.</summary>
    public void EnterCarStarted()
    {
        foreach (var van in EnemyVehicles) van.PlayerMoveStarted();
    }

    public void EnterCarFinished() => Run(PlayerStartMoveDelay());

    /// <summary>He sits in it: it starts after a moment.</summary>
    public IEnumerator<Wait> PlayerStartMoveDelay()
    {
        yield return playerStartDelay;
        MoveStart.Raise();
        (trackFollower.Follows, trackFollower.Speed) = (true, 0);
        if (MusicStart) Hub.ChangeLevelMusic(MusicIndex);
        Sound(true);
        if (stopAtEnd) StopAtEnd();
        SpeedTo(initialMoveSpeed, speedUpTime).Then(() => SpeedTo(moveSpeed, speedUpTime));
    }

    void Sound(bool on)
    {
        WindParticle?.Active = on;
        if (EngineAudioSource is not { } engine) return;
        engine.Object.Active = on;
        if (on) engine.Play();
    }

    public void DummyStartMove()
    {
        Run(SlowDownAndStop(dummyMoveSpeed, 1, stopPercent));
        (trackFollower.Speed, trackFollower.Follows) = (dummyMoveSpeed, true);
        DummyMoveStart.Raise();
        if (StartPoliceSiren) _SirenAudioSource?.Play();
    }

    /// <summary>Hurries until it is that near to an enemy.</summary>
    public void CatchEnemy(SceneObject enemy, float offset, Action? callBack)
    {
        const float hurry = 40;
        CatchUp(hurry, 5, () => Vector3.Distance(Model.Position, enemy.Position) <= offset, () =>
        {
            SpeedControl(cachedSpeed, 1);
            callBack?.Invoke();
        });
    }

    // ---- The view

    /// <summary>On to the next van.</summary>
    public void UpdateTarget()
    {
        if (++CamIndex >= EnemyVehicles.Length) return;
        aimConstraint.HandOver(CamIndex, EnemyVehicles[CamIndex].Target, cameraFollowDuration, cameraUnfollowDuration, cameraFollowDelay);
    }

    /// <summary>To any van, away from all others.</summary>
    public void UpdateTargetManual(int index)
    {
        if (index < 0 || index >= EnemyVehicles.Length) return;
        foreach (var (i, source) in aimConstraint.Sources.Index())
            if (i != index) aimConstraint.Fade(source, 0, cameraUnfollowDuration);
        aimConstraint.HandOver(index, EnemyVehicles[index].Middle, cameraFollowDuration, cameraUnfollowDuration, 0);
    }
}
