namespace Brindle.Game;

/// <summary>Takes the view away from the player for a while and leads it from pose to pose.</summary>
public sealed class CinematicCameraSystem : Component
{
    /// <summary>The camera that moves.</summary>
    public VirtualCamera Camera;

    /// <summary>Seconds to blend to it and back.</summary>
    public float startBlendTime, stopBlendTime;

    public bool StartAnimOnStart;

    /// <summary>Frames before that.</summary>
    public int startFrameDelay;

    /// <summary>Where it begins; otherwise where it stands.</summary>
    public bool useStartPos = true;
    public SceneObject? cameraStartPos;

    public List<PosAndRot> PosAndRotQueue = [];
    public bool loop;

    /// <summary>Its field of view grows to the second limit and back all the time.</summary>
    public bool FOVIdleAnim;
    public Vector2 FOVAnimMinMax = new(85, 95);
    public float FOVAnimTime = 1;

    /// <summary>Who is seen, and a line about him; for a camera on this object or below.</summary>
    public string Title = "", Line = "";

    public EventList OnCinematicStart, OnCinematicEnd;

    const int AboveOthers = 150;                        // but for the last bullet's

    float defaultFOV;
    Tween? breathing, moving, turning;
    Routine? playing;
    bool shown;

    static GManager Hub => GManager.instance;

    protected override void OnCreated() => defaultFOV = Camera.FieldOfView;

    protected override void OnStarted()
    {
        if (StartAnimOnStart) Run(StartLater());
    }

    IEnumerator<Wait> StartLater()
    {
        for (var frame = 0; frame < startFrameDelay; frame++) yield return Wait.EndOfFrame;
        StartCinematic();
    }

    public void StartCinematic()
    {
        End();
        shown = true;
        if (useStartPos) CameraToStartPos();
        Camera.Priority = Math.Max(Camera.Priority, AboveOthers);
        Hub.SwitchCam(Camera.Object, true, startBlendTime);
        Hub.Cutaway = Camera.Object;
        if (PosAndRotQueue.Count > 0) playing = Run(Play());
        if (FOVIdleAnim)
            breathing = Camera.Tween(() => Camera.FieldOfView, angle => Camera.FieldOfView = angle, FOVAnimMinMax.Y, FOVAnimTime).With(Ease.Linear).Repeat(how: Loops.BackAndForth);
        OnCinematicStart.Raise();
    }

    IEnumerator<Wait> Play()
    {
        do
            foreach (var pose in PosAndRotQueue)
            {
                yield return pose.delayStartTime;
                moving = Camera.Object.MoveTo(pose.SetTransform.Position, pose.moveTime).With(pose.moveEase);
                turning = Camera.Object.TurnTo(pose.SetTransform.Rotation, pose.rotateTime).With(pose.rotateEase);
                yield return moving;
                yield return turning;
                yield return pose.waitTime;
            }
        while (loop);
        StopCinematic();
    }

    public void StopCinematic()
    {
        End();
        shown = false;
        Hub.SwitchCam(Camera.Object, false, stopBlendTime);
        OnCinematicEnd.Raise();
    }

    /// <summary>Whoever switches it off while it plays gets view and HUD back all the same.</summary>
    protected override void OnDisabled()
    {
        if (shown && Camera != null && GManager.Current is { HasPlayer: true }) StopCinematic();
    }

    void End()
    {
        playing?.Stop();
        foreach (var tween in new[] { breathing, moving, turning }) tween?.Kill();
        Camera.FieldOfView = defaultFOV;
    }

    public void CameraToStartPos()
    {
        if (cameraStartPos != null) SetCameraPos(cameraStartPos);
    }

    public void SetCameraPos(SceneObject place) => (Camera.Object.Position, Camera.Object.Rotation) = (place.Position, place.Rotation);
}

/// <summary>A place and a view, and the way there.</summary>
public sealed class PosAndRot
{
    public SceneObject SetTransform;

    /// <summary>Seconds before and after.</summary>
    public float delayStartTime, waitTime;
    public float moveTime = 1;
    public Ease moveEase;
    public float rotateTime = 1;
    public Ease rotateEase;
}
