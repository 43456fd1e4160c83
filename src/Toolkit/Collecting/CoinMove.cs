namespace Brindle.Toolkit;

/// <summary>One coin of a <see cref="CoinCollectController"/>, which flies when it is told to and hides when it has arrived.</summary>
public sealed class CoinMove : Component
{
    /// <summary>Raised when any coin arrives.</summary>
    public static EventList OnCompleted = new();

    public Ease Easy = Ease.QuadOut;
    public float LerpTime = .5f;

    /// <summary>How often it flies the way, and how it goes on after the first time.</summary>
    public int LoopTime = 1;
    public Loops Loop;

    /// <summary>From where to where. The start stands in the world, or else on a screen.</summary>
    public SceneObject? StartPosition, TargetMovePosition;
    public bool StartFromUI;
    public EventList StartEvent, CompletedEvent;

    protected override void OnEnabled()
    {
        if (StartPosition == null) return;
        var start = StartFromUI ? StartPosition.Position : Camera.Main?.ToCanvas(StartPosition.Position) ?? default;
        Position = start with { Z = 0 };
    }

    public void MoveObject()
    {
        if (TargetMovePosition == null) return;
        Object.MoveTo(TargetMovePosition.Position, LerpTime).With(Easy).Repeat(Math.Max(LoopTime, 1), Loop).OnBegin(StartEvent.Raise).Then(Arrive);
    }

    void Arrive()
    {
        Object.Active = false;
        CompletedEvent.Raise();
        OnCompleted.Raise();
    }
}
