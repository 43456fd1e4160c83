namespace Brindle;

/// <summary>
/// Moves the camera on its object to the virtual camera that is live, as the last thing that moves in a frame. Until then the
/// camera stands where the player saw it stand, so that a ray from it meets what the player aims at.
/// </summary>
[Order(1000)]
public sealed class CameraRig : Component
{
    /// <summary>Seconds from one virtual camera to the next; 0 cuts.</summary>
    public float Blend = .5f;

    /// <summary>One virtual camera on top of those before it, which it covers more and more.</summary>
    struct Take
    {
        public VirtualCamera Camera;
        public View View;
        public float Time, Duration;
    }

    const float Shakes = 7;                             // in a second

    readonly List<Take> takes = [];
    readonly CameraCollision collision = new();
    float shake, shakeSeconds, shaken;

    public VirtualCamera? Live { get; private set; }
    public bool Blending => takes.Count > 1;

    /// <summary>Shakes all that is seen by so many degrees; it fades away within the time.</summary>
    public void Shake(float degrees, float seconds)
    {
        if (degrees < Left) return;                     // something stronger shakes it
        (shake, shakeSeconds, shaken) = (degrees, seconds, 0);
    }

    float Left => shaken < shakeSeconds ? shake * (1 - shaken / shakeSeconds) : 0;

    Quaternion Shaken()
    {
        if (Left == 0) return Quaternion.Identity;
        shaken += Time.Delta;
        var (sin, cos) = MathF.SinCos(shaken * Shakes * MathF.Tau);
        return Angles.Turn(new Vector3(sin, cos * .6f, sin * .5f) * Left);
    }

    protected override void OnEnabled() => takes.Clear();

    protected override void OnFollow()
    {
        if (Choose() is { } chosen && (takes.Count == 0 || !ReferenceEquals(takes[^1].Camera, chosen)))
        {
            takes.Add(new() { Camera = chosen, Duration = takes.Count == 0 ? 0 : Blend });
            Live = chosen;
            if (takes[^1].Duration == 0) collision.Forget();
        }
        if (takes.Count == 0) return;
        var view = See();
        (Position, Rotation) = (view.Position, view.Rotation * Shaken());
        if (Get<Camera>() is { } camera) camera.FieldOfView = view.FieldOfView;
    }

    static VirtualCamera? Choose()
    {
        VirtualCamera? best = null;
        foreach (var camera in Shown<VirtualCamera>.All)
            if (best is null || camera.Priority >= best.Priority) best = camera;
        return best;
    }

    View See()
    {
        View seen = default;
        var covered = 0;
        var all = System.Runtime.InteropServices.CollectionsMarshal.AsSpan(takes);
        for (var i = 0; i < all.Length; i++)
        {
            ref var take = ref all[i];
            if (take.Camera != null) take.View = take.Camera.Look();
            take.Time += Time.Delta;
            if (take.Time >= take.Duration) (seen, covered) = (take.View, i);
            else seen = View.Mix(seen, take.View, Easing.Of(Ease.SineInOut, take.Time / take.Duration));
        }
        takes.RemoveRange(0, covered);
        if (seen.Watched.Weight > 0) return collision.Find(seen);
        collision.Forget();
        return seen;
    }
}
