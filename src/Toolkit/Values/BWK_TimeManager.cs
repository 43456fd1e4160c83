namespace Brindle.Toolkit;

/// <summary>Sets how many frames a second the game aims at.</summary>
public sealed class BWK_TimeManager : Component
{
    public int TargetFrameRate = 30;

    protected override void OnStarted() => App.TargetFrameRate = TargetFrameRate;
}
