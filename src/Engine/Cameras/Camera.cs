namespace Brindle;

/// <summary>Sees what stands before its object. The main one has the tag "MainCamera"; the one with the highest order is drawn last.</summary>
public sealed class Camera : Component
{
    public float FieldOfView = 60;
    public float Near = .05f;
    public float Far = 800;
    public Layers Sees = Layers.All;
    public int Order;

    /// <summary>Draws into this picture of the canvas instead of the window.</summary>
    public Image? Into;

    public static Camera? Main => Scenes.Tagged("MainCamera").FirstOrDefault()?.Get<Camera>();

    /// <summary>Where on the canvas a point of the world is seen; its depth is negative behind the camera.</summary>
    public Vector3 ToCanvas(Vector3 point) => default;

    /// <summary>From a point of the canvas into the world.</summary>
    public (Vector3 From, Vector3 Direction) Ray(Vector2 canvas) => (Position, Object.Forward);

    protected override void OnEnabled() => Shown<Camera>.All.Add(this);
    protected override void OnDisabled() => Shown<Camera>.All.Remove(this);
}
