namespace Brindle;

/// <summary>Keeps its object at a bone of the figure above it: hit zones, marks over heads, things on belts.</summary>
[Short("bone"), Order(-90)]
public sealed class BoneHolder : Component
{
    public Bone Bone;

    Above above;
    Matrix4x4 before;
    float seconds;

    protected override void OnEnabled() => OnFollow();

    protected override void OnFollow()
    {
        above.Look(Object);
        if (above.Figure is not { } figure) return;
        (before, seconds) = (Object.World, Time.Delta);
        Object.StandAt(figure.Bones[(int)Bone], figure.Object);
    }

    /// <summary>How it moved in the last frame, for a body that takes over from here: with the figure, and by itself.</summary>
    internal (Vector3 Velocity, Vector3 Turning) Motion
    {
        get
        {
            if (above.Figure is not { } figure || seconds <= 0) return default;
            var now = Object.World;
            var turn = Quaternion.CreateFromRotationMatrix(now) * Quaternion.Conjugate(Quaternion.CreateFromRotationMatrix(before));
            var axis = new Vector3(turn.X, turn.Y, turn.Z) * (turn.W < 0 ? -1 : 1);
            return (figure.Velocity + (now.Translation - before.Translation) / seconds, axis * (2 * 180 / MathF.PI / seconds));
        }
    }
}
