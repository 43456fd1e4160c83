namespace Brindle;

/// <summary>Something whose corners follow bones: people, their clothes and the weapons in their hands. All that run are drawn.</summary>
public abstract class Boned : Component
{
    /// <summary>From each bone's own space to that of the object, as of this frame.</summary>
    public abstract ReadOnlySpan<Matrix4x4> Bones { get; }

    /// <summary>Shared by all that wear the same. Each corner says on which bone it hangs.</summary>
    public abstract IReadOnlyList<Mesh> Meshes { get; }

    public bool Shadow = true;

    /// <summary>As of a <see cref="Model"/>.</summary>
    public Color Tint = Color.White, Glow = Color.Black;

    // Those who override these call the base as well.
    protected override void OnEnabled() => Shown<Boned>.All.Add(this);
    protected override void OnDisabled() => Shown<Boned>.All.Remove(this);
}
