namespace Brindle.Game;

/// <summary>Cuts levels into sections at their checkpoints, numbers and times them, and draws how far the player is.</summary>
public sealed class CheckPointManager : Component
{
    public int TotalCheckPoints { get; private set; }

    /// <summary>Checkpoints reached in this level.</summary>
    public int CurrentCheckPoint { get; set; }

    /// <summary>The running number of the section in the whole game.</summary>
    public int LevelCheckPointIndex { get; private set; }

    /// <summary>The player has arrived at a checkpoint.</summary>
    public void CheckPointEnter() { }

    /// <summary>Moves the player there, for developers.</summary>
    public void ForcePlayerToCheckPoint(int checkPoint) { }
    public void BoostHealth() { }
}
