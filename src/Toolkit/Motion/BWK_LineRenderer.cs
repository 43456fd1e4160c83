namespace Brindle.Toolkit;

/// <summary>Stretches a line from its object to a target, as a rope or a beam. To be asked in each frame.</summary>
public sealed class BWK_LineRenderer : Component
{
    /// <summary>Something thin, one metre long from front to back.</summary>
    public SceneObject line;
    public SceneObject? TargetLine;

    /// <summary>From the target to the end of the line.</summary>
    public Vector3 OffsetPosition;

    public void UpdateThis()
    {
        if (TargetLine == null) return;
        var end = TargetLine.Position + OffsetPosition;
        line.Position = (Position + end) / 2;
        line.LookAt(end);
        line.LocalScale = line.LocalScale with { Z = Vector3.Distance(Position, end) };
    }

    public void AddTarget(SceneObject target) => TargetLine = target;
    public void RemoveTarget(SceneObject target) => TargetLine = null;

    /// <summary>Moves the target itself.</summary>
    public void SetTargetPosition(Vector3 place)
    {
        if (TargetLine != null) TargetLine.Position = place;
    }
}
