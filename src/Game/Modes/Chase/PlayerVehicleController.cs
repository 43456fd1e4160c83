namespace Brindle.Game;

/// <summary>
/// The car that the player rides in, on a track of its own. His view keeps to one van after the other, and the last one decides where
/// he gets out.
/// </summary>
public sealed partial class PlayerVehicleController : Component, ICar
{
    // ---- The ride
    public TrackFollower trackFollower;

    /// <summary>It gets to the first speed and then to the second, each in so many seconds.</summary>
    public float initialMoveSpeed = 20, moveSpeed = 20, speedUpTime = 1;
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

    // ---- Its end: short of the last van's crash, or at a share of its track
    public float minStopDistance = 15;
    public bool stopAtEnd;
    public float stopAtEndPercent = .9f;

    // ---- A ride without the player, at the level's start
    public float dummyMoveSpeed = 20, stopPercent = .196f;
    public bool StartPoliceSiren;

    // ---- What is heard and seen of it
    public AudioSource? _SirenAudioSource, EngineAudioSource;
    public SceneObject? WindParticle;
    public bool MusicStart;
    public int MusicIndex = 5;

    public EventList DummyMoveStart, MoveStart, MoveEnd;

    /// <summary>The van that is looked at.</summary>
    public int CamIndex { get; private set; }

    Tween? speedControlTween;
    Action? catching;                                   // ends it
    float cachedSpeed;                                  // before it hurried

    static GManager Hub => GManager.instance;

    protected override void OnCreated()
    {
        if (startPlayerInVehicle) Scenes.Named("StartPoint")?.Position = playerTrigger.Position;
        trackFollower.Speed = moveSpeed;
        if (EnemyVehicles.Length == 0) return;
        if (aimConstraint.Sources.Count == 0) aimConstraint.Sources.Add(new());
        (aimConstraint.Sources[0].Target, aimConstraint.Sources[0].Weight) = (EnemyVehicles[0].Middle, 1);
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
        var player = Hub._playerManager;
        player.Object.Parent = playerTrigger.Object.Parent;
        player._animator?.Trigger("Driving");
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
        WindParticle?.Active = true;
        (trackFollower.Follows, trackFollower.Speed) = (true, 0);
        if (MusicStart) Hub._musicManager.PlayMusic(MusicIndex);
        SoundEngine(true);
        if (stopAtEnd) StopAtEnd();
        trackFollower.SpeedTo(initialMoveSpeed, speedUpTime).Then(() => trackFollower.SpeedTo(moveSpeed, speedUpTime));
    }

    void SoundEngine(bool on)
    {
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

    // ---- On the way

    public void SpeedControl(float toSpeed, float duration)
    {
        speedControlTween?.Kill();
        speedControlTween = trackFollower.SpeedTo(toSpeed, duration);
    }

    /// <summary>Hurries until it is that near to an enemy.</summary>
    public void CatchEnemy(SceneObject enemy, float offset, Action? callBack)
    {
        const float hurry = 40;
        if (catching == null) cachedSpeed = trackFollower.Speed;
        catching?.Invoke();                             // that one was hit from afar
        SpeedControl(hurry, 5);
        catching = trackFollower.When(() => Vector3.Distance(vehicleModel.Position, enemy.Position) <= offset, () =>
        {
            catching = null;
            SpeedControl(cachedSpeed, 1);
            trackFollower.FacesTravel = true;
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
