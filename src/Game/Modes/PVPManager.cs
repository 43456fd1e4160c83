namespace Brindle.Game;

/// <summary>A score match.</summary>
public sealed partial class PVPManager : Component
{
    /// <summary>Seconds of the match.</summary>
    public float pvpTimer;
    public Routine? timerCor { get; set; }

    public void AssignNewScoreToWinner() { }
}
