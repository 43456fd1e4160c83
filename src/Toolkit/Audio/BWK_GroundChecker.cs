namespace Brindle.Toolkit;

/// <summary>The steps of a moving character, by the ground it walks on. The faster it moves, the faster they follow each other.</summary>
public sealed class BWK_GroundChecker : Component
{
    const float Above = .1f;                            // who stands on the ground would look from within it

    /// <summary>For the designer's eye.</summary>
    public string layername = "";
    public Layers layers = Layers.All;

    /// <summary>The grounds' tags, and the steps on each.</summary>
    public List<string> GroundName = [];
    public List<Sound> GroundAudioClip = [];
    public int _rayCastDistance = 1;
    public MixerGroup MixerGroup;
    public bool DisableComponent;
    public EventList Stepped;

    public AudioSource _AudioSource { get; private set; }
    public float PitchInput { get; private set; } = 1;

    protected override void OnStarted()
    {
        _AudioSource = Get<AudioSource>()!;
        _AudioSource.Output = MixerGroup;
    }

    /// <summary>How fast it moves: 0 stands still, 1 (or -1, backwards) runs.</summary>
    public void CheckGroundSound(float input)
    {
        if (DisableComponent || Physics.Ray(Position + Object.Up * Above, -Object.Up, _rayCastDistance + Above, layers) is not { } ground) return;
        if (input != 0) PitchInput = 1 + 1.8f * MathF.Abs(input);
        _AudioSource.Pitch = PitchInput;
        Step(GroundName.IndexOf(ground.Tag), input);
        if (input == 0) _AudioSource.Stop();
    }

    void Step(int ground, float input)
    {
        if (ground < 0 || input <= 0) return;
        var clip = GroundAudioClip[ground];
        if (_AudioSource.Sound == clip && _AudioSource.Playing) return;
        _AudioSource.Sound = clip;
        Stepped.Raise();
        _AudioSource.Play();
    }

    public void DisableEnableAudio(bool disabled) => DisableComponent = disabled;
}
