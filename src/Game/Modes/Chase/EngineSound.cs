namespace Brindle.Game;

/// <summary>Lets the engine beside it sound as fast as it goes.</summary>
public sealed class EngineSound : Component
{
    /// <summary>Standing, and at full speed.</summary>
    public Vector2 Pitch = new(.6f, 1.1f);

    const float FullSpeed = 24, Lag = .25f;

    AudioSource source;
    Vector3 last;

    protected override void OnStarted() => (source, last) = (Get<AudioSource>()!, Position);

    protected override void OnFrame()
    {
        if (Time.Delta == 0) return;
        var speed = Vector3.Distance(Position, last) / Time.Delta;
        last = Position;
        source.Pitch = float.Lerp(float.Lerp(Pitch.X, Pitch.Y, speed / FullSpeed), source.Pitch, MathF.Exp(-Time.Delta / Lag));
    }
}
