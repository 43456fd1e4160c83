namespace Brindle.Toolkit;

/// <summary>Throws an object to another, which may move meanwhile.</summary>
public sealed class BWK_Parabole : Component
{
    /// <summary>What flies, and from where; without them, its own object.</summary>
    public SceneObject? MoveThisObject, StartPos;
    public SceneObject EndPos;
    public float height = 2;

    /// <summary>Seconds in the air.</summary>
    public float Speed = 1;
    public EventList LerpStartEvent, LerpFinishEvent;

    Vector3 start;
    float time;
    bool flying;

    public void LerpStarter()
    {
        (start, time, flying) = ((StartPos != null ? StartPos : Object).Position, 0, true);
        LerpStartEvent.Raise();
    }

    protected override void OnFrame()
    {
        if (!flying) return;
        time += Time.Delta;
        flying = time < Speed;
        (MoveThisObject != null ? MoveThisObject : Object).Position = BWK_Math.Parabola(start, EndPos.Position, height, flying ? time / Speed : 1);
        if (!flying) LerpFinishEvent.Raise();
    }

    /// <summary>Pauses it, or lets it go on.</summary>
    public void LerpStarterController(bool fly) => flying = fly;
    public void SetStartPos(SceneObject from) => StartPos = from;
    public void SetEndPos(SceneObject to) => EndPos = to;
    public void SetSpeed(float seconds) => Speed = seconds;
    public void SetHeight(float value) => height = value;
}
