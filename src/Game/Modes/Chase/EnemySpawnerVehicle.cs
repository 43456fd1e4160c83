namespace Brindle.Game;

/// <summary>Somebody who comes out of a van when it has stopped.</summary>
public sealed class EnemySpawnerVehicle
{
    public Template EnemyPrefab;

    /// <summary>He crouches behind his cover.</summary>
    public bool Crouch;
}
