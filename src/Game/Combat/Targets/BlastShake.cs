namespace Brindle.Game;

/// <summary>Shakes the player's view when something blows up here, less the farther away he is.</summary>
public sealed class BlastShake : Component
{
    /// <summary>Degrees, right at it; and how many metres it reaches.</summary>
    public float Strength = 2.2f, Reach = 45;

    const float Seconds = .7f;

    protected override void OnEnabled()
    {
        if (GManager.Current is not { HasPlayer: true, _playerManager: var player }) return;
        var near = 1 - Vector3.Distance(Position, player._mainCamera.Position) / Reach;
        if (near > 0) player._cameraBrain.Shake(Strength * near, Seconds);
    }
}
