namespace Brindle.Game;

/// <summary>A pane that breaks into pieces, which are gone after a while.</summary>
public sealed class BreakableGlass : Component
{
    public SceneObject regularGlass, brokenGlassParent;
    public SimpleAudioEvent? BreakSound;

    /// <summary>What stays in its frame for good.</summary>
    public SceneObject? Remains;

    public void Break()
    {
        regularGlass.Active = false;
        Get<Collider>()?.Enabled = false;               // the next shot flies through
        brokenGlassParent.Active = true;
        if (Remains is { } rest) (rest.Parent, rest.Active) = (Object.Parent, true);
        Call(DestroyForPerformance, after: 5);
    }

    /// <summary>Near pieces fly much faster than far ones.</summary>
    public void Break(Vector3 hitPoint, Vector3 direction)
    {
        Break();
        foreach (var piece in brokenGlassParent.GetAllBelow<Body>())
            piece.Add(direction / MathF.Pow(MathF.Max(Vector3.Distance(hitPoint, piece.Position), .1f), 3), Push.Impulse);
        BreakSound?.Play(Object);
    }

    public void DestroyForPerformance()
    {
        foreach (var piece in brokenGlassParent.GetAllBelow<Collider>()) piece.Enabled = false;
        Object.Destroy(after: 2);
    }
}
