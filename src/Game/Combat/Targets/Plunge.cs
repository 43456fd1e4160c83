namespace Brindle.Game;

/// <summary>Water splashes where its object goes in, or who has fallen there.</summary>
public sealed class Plunge : Component
{
    public Template Splash;
    public SimpleAudioEvent? Sound;

    /// <summary>Metres a second; what sinks more slowly makes no splash.</summary>
    public float Slowest = 1.5f;

    Ragdoll? person;
    float? before;

    protected override void OnStarted() => person = Get<Ragdoll>();

    protected override void OnFrame()
    {
        if (person is { Fallen: false } || Time.Delta == 0) return;
        var at = person?.Bodies.First().Object.Position ?? Position;
        var above = at.Y - Water.LevelAt(at);
        if (above <= 0 && before > 0 && before - above > Slowest * Time.Delta)
        {
            Splash.Make(at with { Y = at.Y - above.Value });
            Sound?.Play(Object);
        }
        before = above;
    }
}
