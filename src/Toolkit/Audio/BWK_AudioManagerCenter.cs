namespace Brindle.Toolkit;

/// <summary>Leads sound cues to the manager whose sources they borrow.</summary>
public sealed class BWK_AudioManagerCenter : Asset
{
    public BWK_AudioSFXManager? AudioManager { get; internal set; }
}
