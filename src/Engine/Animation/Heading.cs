namespace Brindle;

/// <summary>In which direction something moves, seen from where it looks: which of the clips for walking fit.</summary>
sealed class Heading
{
    const float Slowest = .2f, Fastest = 12, Turning = 8;       // metres a second; how quickly it follows

    Vector3 last;
    Vector2 way = new(1, 0);                            // ahead, to the right
    bool known;

    /// <summary>The two nearest of the four directions, and how much of the second one.</summary>
    public (int One, int Two, float Share) Between { get; private set; }

    public void Follow(SceneObject item, float seconds)
    {
        var at = item.Position;
        var moved = at - last;
        (last, var before, known) = (at, known, true);
        if (!before || seconds <= 0 || moved.LengthSquared() is var far && (far < Slowest * Slowest * seconds * seconds || far > Fastest * Fastest * seconds * seconds)) return;
        moved = Vector3.Transform(moved, Quaternion.Conjugate(item.Rotation));
        if (new Vector2(-moved.Z, moved.X) is var now && now == default) return;
        way = Vector2.Lerp(way, Vector2.Normalize(now), MathF.Min(1, seconds * Turning));
        var quarter = MathF.Abs(MathF.Atan2(way.Y, way.X)) / (MathF.PI / 2);
        var side = way.Y > 0 ? AnimatorState.Right : AnimatorState.Left;
        Between = quarter < 1 ? (AnimatorState.Ahead, side, quarter) : (side, AnimatorState.Back, quarter - 1);
        if (Between.Share < .1f) Between = (Between.One, Between.One, 0);           // nearly straight on is straight on
    }
}
