namespace Brindle.Game;

/// <summary>From which level on each menu is open.</summary>
public sealed partial class MenuUnlockController : Component
{
    public enum MenuNames
    {
        Character = 1, BattlePass, PVP, CharacterUpgradeBattlePass, PistolMenu, RifleMenu, SniperMenu, SkinMenu, ArmorMenu, GadgetMenu, SpecialOps,
    }

    public int GetUnlockLevelByName(MenuNames name) => 0;
}
