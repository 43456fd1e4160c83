namespace Brindle.Toolkit;

/// <summary>Lets a number or an object glide somewhere.</summary>
public sealed class BWK_Lerp : Component
{
    public float CurrentFloat, TargetFloat;

    /// <summary>Seconds.</summary>
    public float LerpTime, Delay;
    public Ease Easy = Ease.QuadOut;
    public Loops Loop;

    /// <summary>How often it plays; -1 is without end.</summary>
    public int LoopTime = 1;

    public SceneObject? MoveThisObject;

    /// <summary>A place, or degrees for turns.</summary>
    public Vector3 TargetMovePosition;

    public EventList Start, Completed, Pause;

    /// <summary>In each frame with the number.</summary>
    public BWKEventFloat Moving;

    Tween<float>? number;

    public void LerpFloat() => number = Begin(Tween(() => CurrentFloat, value => CurrentFloat = value, TargetFloat, LerpTime));
    public void MoveObject() => Begin(MoveThisObject!.MoveTo(TargetMovePosition, LerpTime));
    public void LocalMoveObject() => Begin(MoveThisObject!.MoveLocalTo(TargetMovePosition, LerpTime));
    public void RotateObject() => Begin(MoveThisObject!.TurnTo(Angles.Turn(TargetMovePosition), LerpTime));
    public void LocalRotateObject() => Begin(MoveThisObject!.TurnLocalTo(Angles.Turn(TargetMovePosition), LerpTime));

    Tween<T> Begin<T>(Tween<T> tween) where T : struct => tween.After(Delay).With(Easy).Repeat(LoopTime < 0 ? 0 : Math.Max(LoopTime, 1), Loop)
        .OnBegin(OnStart).OnStep(OnMoving).Then(OnComplete);

    public void OnStart() => Start.Raise();
    public void OnMoving() => Moving.Raise(CurrentFloat);
    public void OnComplete() => Completed.Raise();
    public void OnPause() => Pause.Raise();

    // ---- Of the number that was set going last; objects go on

    public void PauseLerpFromID()
    {
        if (number is not { Done: false }) return;
        number.Pace = 0;
        OnPause();
    }

    /// <summary>Back to the start, where it waits.</summary>
    public void RewindLerp() => Rewind(pace: 0);
    public void RestartLerp() => Rewind(pace: 1);

    void Rewind(float pace)
    {
        if (number == null) return;
        number.Rewind();
        number.Pace = pace;
    }

    public void SetMovePosition(Vector3 position) => TargetMovePosition = position;
    public void SetCurrenFloat(float value) => CurrentFloat = value;
    public void SetTargetFloat(float value) => TargetFloat = value;
    public void SetLerpTime(float seconds) => LerpTime = seconds;
    public void SetDelay(float seconds) => Delay = seconds;
}
