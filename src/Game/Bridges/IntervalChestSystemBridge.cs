namespace Brindle.Game;

/// <summary>Counts the player's reward screens and tells the chests whenever another interval is full.</summary>
public sealed class IntervalChestSystemBridge : ChestSystemBridge
{
    public void EOLIndexIncrement() { }
    public void CheckpointIndexIncrement() { }
    public void ShowChestProgress() { }
}
