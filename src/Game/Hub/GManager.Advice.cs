namespace Brindle.Game;

// On the page of a lost level: what would have helped, and the way there.
public sealed partial class GManager
{
    public List<LossAdvice> LossAdvice = [];

    void Advise(string reason)
    {
        StopAsking();
        var armour = _playerManager.IsDead && !charMenuButton.isLocked && StoreHint.Find("Armors") is { } store ? StoreHint.Better(store) : null;
        var advice = LossAdvice.Find(advice => advice.Reason == reason)?.Text;
        _uiManager.BetterArmour.Active = armour != null;
        _uiManager.BetterArmourText.Value = $"Better armour: {armour}";
        _uiManager.FailAdviceText.Object.Active = armour == null && advice != null;
        _uiManager.FailAdviceText.Value = advice ?? "";
    }

    /// <summary>Gives the level up for it, like the way to the menu.</summary>
    public void GoToArmourStore()
    {
        if (AsksFirst(_uiManager.BetterArmourText)) return;
        ReturnHomeFromSettings();
        Run(OpenArmourStore());
    }

    IEnumerator<Wait> OpenArmourStore()
    {
        yield return Wait.Until(() => !IsLevelStarted);
        yield return Wait.Until(() => IsLevelStarted || _uiManager.StartScreen.ActiveInScene && !_uiManager.LoadingScreen.Active);
        if (!IsLevelStarted) OpenStore(_uiManager.CosmeticSideMenus[0]);        // a chase has no start screen
    }
}

public sealed class LossAdvice
{
    public string Reason = "", Text = "";
}
