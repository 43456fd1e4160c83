namespace Brindle.Game;

/// <summary>A figure that rises to be shot at.</summary>
public sealed partial class PVPTargetDummy : Component
{
    public BWK_Health health;

    public void HealthDecreased(int damage) => health.HealthDecrease(damage);
}
