namespace Brindle.Toolkit;

/// <summary>Keeps an object turned to a target or else to the camera, staying upright.</summary>
public sealed class BWK_RotateTarget : Component
{
    public SceneObject RotateThisObject;

    /// <summary>Seconds to look at a target; of the turn to the camera, the share that is done in a sixtieth of a second.</summary>
    public float _TurnSpeed;
    public SceneObject? Target;
    public Camera? _Camera;

    protected override void OnStarted()
    {
        if (Target == null) _Camera = Camera.Main;
    }

    protected override void OnFrame()
    {
        if (Time.Delta == 0) return;
        if (Target != null) LookAt(Target.Position, left: MathF.Pow(.05f, Time.Delta / _TurnSpeed));
        else if (_Camera != null) LookAt(_Camera.Position, left: MathF.Pow(1 - Math.Clamp(_TurnSpeed, 0, 1), Time.Delta * 60));
    }

    void LookAt(Vector3 point, float left)
    {
        var aim = Angles.Look((point - Position) with { Y = 0 }, RotateThisObject.Rotation);
        RotateThisObject.Rotation = Quaternion.Slerp(aim, RotateThisObject.Rotation, left);
    }

    public void SetTarget(SceneObject target) => Target = target;
    public void SetCamera(Camera camera) => _Camera = camera;
    public void SetTargetNull() => Target = null;
    public void SetCameraNull() => _Camera = null;
}
