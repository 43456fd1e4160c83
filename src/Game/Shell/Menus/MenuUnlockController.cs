/*
 * Hands the unlock level of each menu to the buttons that lead there. MenuButton only stores it
 * and compares it with the player's level at the end of the frame, so values given in OnCreated
 * come in time for that.
 */
namespace Brindle.Game;

/// <summary>From which level on each menu is open.</summary>
public sealed class MenuUnlockController : Component
{
    public enum MenuNames
    {
        /// <summary>
        /// Counts on from 1, so an entry whose name was never set holds 0 and matches none of
        /// these.
        /// </summary>
        Character = 1, BattlePass, PVP, CharacterUpgradeBattlePass, PistolMenu, RifleMenu, SniperMenu, SkinMenu, ArmorMenu, GadgetMenu, SpecialOps,
    }

    public bool assignValuesOnAwake = true;
    public List<MenuAndUnlockLevel> Menus = [];

    protected override void OnCreated()
    {
        if (assignValuesOnAwake) AssignValues();
    }

    public void AssignValues()
    {
        foreach (var entry in Menus)
        {
            foreach (var menu in entry.menus)
            {
                menu.Get<MenuButton>()?.AssignValues(entry.unlockLevel, entry.forceLock);
                menu.Get<BWK_BattlePassBridge>()?.AssignMenuValues(entry.unlockLevel);
            }
            // The map reads this level from GManager, not from a button.
            if (entry.name == MenuNames.SpecialOps) GManager.instance.SpecialOpsUnlockLevel = entry.unlockLevel;
        }
    }

    /// <summary>
    /// The first entry of that name counts; 0 if there is none.
    /// </summary>
    public int GetUnlockLevelByName(MenuNames name) => Menus.Find(entry => entry.name == name)?.unlockLevel ?? 0;
}

public sealed class MenuAndUnlockLevel
{
    public MenuUnlockController.MenuNames name;

    /// <summary>The buttons that lead there.</summary>
    public List<SceneObject> menus = [];

    /// <summary>The number of the level in the whole game.</summary>
    public int unlockLevel;

    /// <summary>Closed whatever the level.</summary>
    public bool forceLock;
}
