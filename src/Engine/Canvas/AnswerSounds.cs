namespace Brindle;

/// <summary>Gives a sound to whatever answers to the player, on all canvases.</summary>
public sealed class AnswerSounds : Component
{
    public Sound? Hover, Press, Refuse;

    AudioSource source;

    protected override void OnCreated() => source = Object.Add<AudioSource>(source => (source.Output, source.Spatialize) = (MixerGroup.Interface, false));
    protected override void OnEnabled() => Listen(Canvas.OnAnswer, Play);

    void Play(SceneObject item, Answer answer)
    {
        if (Input.Captured) return;                     // in a fight the weapon answers
        source.Sound = answer switch { Answer.Hover => Hover, Answer.Press => Press, _ => Refuse };
        source.Play();
    }
}
