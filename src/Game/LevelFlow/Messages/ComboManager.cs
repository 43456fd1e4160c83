namespace Brindle.Game;

/// <summary>Tells of kills in quick succession and of other turns of the fight.</summary>
public sealed class ComboManager : Component
{
    /// <summary>A kill by a head shot.</summary>
    public void EnemyShot() { }
    public void EnemyBodyShotCombo() { }
    public void BodyShot() { }
    public void LegShot() { }
    public void LostAStar() { }
    public void LastTenSeconds() { }
    public void AlarmStartWarn() { }
    public void MultiKill() { }
}
