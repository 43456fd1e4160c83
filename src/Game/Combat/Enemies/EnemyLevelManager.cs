namespace Brindle.Game;

/// <summary>All enemies of a level, and the way through it.</summary>
public sealed partial class EnemyLevelManager : Component
{
    public PlayerTrigger[] _playerTrigger = [];
}
