namespace Brindle.Toolkit;

/// <summary>A sound cue: something that can be heard at a place.</summary>
public abstract class BWK_AudioEvent : Asset
{
    /// <summary>Without a position it sounds where the last one did.</summary>
    public abstract void Play(SceneObject? position = null);
}
