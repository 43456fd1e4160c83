namespace Brindle;

/// <summary>Sees what stands before its object. The main one has the tag "MainCamera"; the one with the highest order is drawn last.</summary>
public sealed class Camera : Component
{
    public float FieldOfView = 60;
    public float Near = .05f;
    public float Far = 800;
    public Layers Sees = Layers.All;
    public int Order;

    /// <summary>Whether it shows the lines around people and things.</summary>
    public bool Outlines = true;

    /// <summary>Draws into this picture of the canvas instead of the window.</summary>
    public Image? Into;

    /// <summary>Of such a picture: how much wider than high it should be. A narrower one shows more above and below instead of less at the sides.</summary>
    public float Proportion;

    /// <summary>Null while there is none.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in Shown<Camera>.All)
                if (camera.Object.Tag == "MainCamera") return camera;
            return null;
        }
    }

    /// <summary>How large a unit of the canvas is one metre ahead.</summary>
    float Unit => MathF.Tan(FieldOfView * MathF.PI / 360) * 2 / Canvas.Size.Y;

    /// <summary>Where on the canvas a point of the world is seen; its depth, in metres, is negative behind the camera.</summary>
    public Vector3 ToCanvas(Vector3 point)
    {
        var seen = Object.FromWorld(point);
        var size = MathF.Max(MathF.Abs(seen.Z), 1e-4f) * Unit;
        return new(seen.X / size, seen.Y / size, -seen.Z);
    }

    /// <summary>Where on the canvas something is seen, whether it stands there or in the world. What is behind the camera counts as in the middle.</summary>
    public static Vector2 Seen(SceneObject thing)
    {
        var seen = thing.GetAbove<Canvas>() != null ? thing.Position with { Z = 1 } : Main?.ToCanvas(thing.Position) ?? default;
        return seen.Z > 0 ? new(seen.X, seen.Y) : default;
    }

    /// <summary>From a point of the canvas into the world.</summary>
    public (Vector3 From, Vector3 Direction) Ray(Vector2 canvas) =>
        (Position, Vector3.Normalize(Vector3.Transform(new(canvas.X * Unit, canvas.Y * Unit, -1), Rotation)));

    /// <summary>Hands are seen through a lens of their own: they look the same however near or wide the view is.</summary>
    internal const float HandsFieldOfView = 56;

    /// <summary>What share of its size something that is held would have in the world, to look as large.</summary>
    public float HandsShare => MathF.Tan(FieldOfView * MathF.PI / 360) / MathF.Tan(HandsFieldOfView * MathF.PI / 360);

    /// <summary>Where it would stand there, to be seen in the same place.</summary>
    public Vector3 FromHands(Vector3 at)
    {
        var (way, ahead) = (at - Position, Object.Forward);
        return Position + Vector3.Lerp(ahead * Vector3.Dot(way, ahead), way, HandsShare);
    }

    protected override void OnEnabled() => Shown<Camera>.All.Add(this);
    protected override void OnDisabled() => Shown<Camera>.All.Remove(this);
}
