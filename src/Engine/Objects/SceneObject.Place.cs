namespace Brindle;

public sealed partial class SceneObject
{
    Vector3 localPosition, localScale = Vector3.One;
    Quaternion localRotation = Quaternion.Identity;
    Matrix4x4 world;
    bool placed;                                        // whether the matrix is up to date

    /// <summary>Told when it moves, and not again before its place in the world was asked for.</summary>
    internal event Action? OnMoved;
    internal bool Placed => placed;

    public Vector3 LocalPosition { get => localPosition; set { localPosition = value; Moved(); } }
    public Quaternion LocalRotation { get => localRotation; set { localRotation = value; Moved(); } }
    public Vector3 LocalScale { get => localScale; set { localScale = value; Moved(); } }

    /// <summary>From local points to the world's.</summary>
    public Matrix4x4 World
    {
        get
        {
            if (placed) return world;
            world = Matrix4x4.CreateFromQuaternion(localRotation);
            (world.X, world.Y, world.Z, world.Translation) = (world.X * localScale.X, world.Y * localScale.Y, world.Z * localScale.Z, localPosition);
            if (parent is not null) world *= parent.World;
            placed = true;
            return world;
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = parent is null ? value : Vector3.Transform(value, Inverse(parent.World));
    }

    public Quaternion Rotation
    {
        get => parent is null ? localRotation : parent.Rotation * localRotation;
        set => LocalRotation = parent is null ? value : Quaternion.Inverse(parent.Rotation) * value;
    }

    // Everything looks along its own -z, with x to its right and y up. A positive turn about y goes to the left.
    public Vector3 Forward => Vector3.Transform(-Vector3.UnitZ, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    /// <summary>A point of its own space in the world, and back.</summary>
    public Vector3 ToWorld(Vector3 point) => Vector3.Transform(point, World);
    public Vector3 FromWorld(Vector3 point) => Vector3.Transform(point, Inverse(World));

    /// <summary>Takes a place and a turn, in the world or as another object sees them; its scale stays.</summary>
    public void StandAt(in Matrix4x4 place, SceneObject? seenFrom = null)
    {
        var local = place;
        if (!ReferenceEquals(parent, seenFrom))
        {
            if (seenFrom is not null) local *= seenFrom.World;
            if (parent is not null) local *= Inverse(parent.World);
        }
        var size = new Vector3(local.M11, local.M12, local.M13).Length();
        (localPosition, localRotation) = (local.Translation, Quaternion.CreateFromRotationMatrix(local * (1 / size)));
        Moved();
    }

    public void LookAt(Vector3 point) => Rotation = Angles.Look(point - Position, Rotation);

    static Matrix4x4 Inverse(Matrix4x4 matrix) => Matrix4x4.Invert(matrix, out var inverse) ? inverse : Matrix4x4.Identity;

    void Moved()
    {
        if (!placed) return;                            // then nothing below is up to date either
        placed = false;
        OnMoved?.Invoke();
        foreach (var child in children) child.Moved();
    }
}
