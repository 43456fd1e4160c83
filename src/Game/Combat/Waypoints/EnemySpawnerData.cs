namespace Brindle.Game;

/// <summary>An enemy that waits out of sight until its waypoint releases it.</summary>
public sealed class EnemySpawnerData
{
    public Template Enemy;
    public EnemyCostumizer.ReadyEnemyCharacter ReadyEnemyCharacter;
    public SceneObject SpawnPoint;

    /// <summary>Where it runs to.</summary>
    public SceneObject CoverPoint;

    /// <summary>Seconds after the one before it.</summary>
    public float SpawnDelay = 1;

    /// <summary>How it stands behind its cover.</summary>
    public bool Right, Left, Crouch;

    /// <summary>Someone it fights instead of the player.</summary>
    public SceneObject? manualTarget;
}
