namespace Brindle.Game;

/// <summary>The faster the camera on its object goes, the wider it looks.</summary>
public sealed class SpeedView : Component
{
    /// <summary>Degrees at full speed; whoever hurries gets more.</summary>
    public float Wider = 8;

    const float FullSpeed = 22, Most = 1.6f, Lag = .5f;

    VirtualCamera view;
    Vector3 last;

    protected override void OnStarted() => (view, last) = (Get<VirtualCamera>()!, Position);

    protected override void OnFollow()
    {
        if (Time.Delta == 0) return;
        var speed = Vector3.Distance(Position, last) / Time.Delta / FullSpeed;
        last = Position;
        view.Wider = float.Lerp(Wider * MathF.Min(speed, Most), view.Wider, MathF.Exp(-Time.Delta / Lag));
    }
}
