namespace Brindle.Game;

/// <summary>A place on the player's way.</summary>
public sealed partial class PlayerTrigger : Component
{
    /// <summary>The weapon that the player changes to here.</summary>
    public enum ChangeWeaponType { Default, KeepCurrent, Pistols, Rifles, Snipers }

    public bool CheckPoint;
    public Sprite? _checkPointMissionIcon;
    public float _checkPointMissionIconSize = 1;
    public ChangeWeaponType ChangeWeaponTo;
    public EnemyController[] Enemies = [];
    public LookControl? _lookControl;

    /// <summary>True takes the look from the player, false gives it back.</summary>
    public void CheckPointEnterExit(bool enter) { }
    public void KillAllEnemiesInEnemiesList() { }
    public void SpawnExtraEnemiesInStart() { }
}
