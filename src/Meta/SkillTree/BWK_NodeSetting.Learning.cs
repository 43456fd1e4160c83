namespace Brindle.Meta;

// What happens when it is pressed.
public sealed partial class BWK_NodeSetting
{
    void Press()
    {
        ButtonClickAnimation();
        if (_skillData._IsCompleted)
        {
            Log.Say("Skill is completed");
            OnCompletedClickEvent.Raise();
            SpawnPopup(CompletedPopUpName, CompletedText);
        }
        else if (IsLocked)
        {
            Log.Say("Skill is locked");
            OnLockedClickEvent.Raise();
            SpawnPopup(LockPopUpName, "");
        }
        else ReadyToTryUnlock();
    }

    /// <summary>Who can't pay for it isn't asked whether he wants it.</summary>
    public void ReadyToTryUnlock()
    {
        if (PurchaseAreYouSurePopupName == "" || MissingItem != null) TryUnlock();
        else SpawnPopup(PurchaseAreYouSurePopupName, AreYouSurePopupText, TryUnlock);
    }

    /// <summary>The first one that the player hasn't enough of.</summary>
    public string? MissingItem => _skillData._RequiredItems.Where(price => Tree._inventory?.GetQuantity(price.Key) < price.Value).Select(price => price.Key).FirstOrDefault();

    /// <summary>Pays only for what can be learned: the player may have been asked twice.</summary>
    void TryUnlock()
    {
        if (!IsAvailable) return;
        if (MissingItem is { } missing)
        {
            Log.Say("Not enough items");
            NotEnoughItemsEvent.Raise(missing);
            SpawnPopup(NotEnoughItemsPopupName, NotEnoughItemsPopupText);
            return;
        }
        foreach (var (item, amount) in _skillData._RequiredItems)
        {
            if (Tree._inventory is { } inventory) inventory.RemoveItem(item, amount);
            else RemoveItemsEvent.Raise(item, amount);
        }
        UnlockSkill();
    }

    /// <summary>Learns it for nothing, if it is open.</summary>
    public void UnlockSkill()
    {
        if (!IsAvailable) return;
        _skillData.Complete();
        Tree.Remember(this);
        OnSkillCompletedStatusChanged.Raise(true);
        OnSkillCompleted.Raise();
        foreach (var next in ChildNodes)
            if (next.IsAvailable) next.OnSkillUnlocked.Raise();
        if (Running) CheckMyStatus(true);
        OnUnlockedClickEvent.Raise();
    }

    /// <summary>What comes before it, or what it costs.</summary>
    string Needs =>
        _skillData._IsCompleted ? ""
        : Missing.Any() ? "First learn " + string.Join(" and ", Missing.Select(skill => skill.name))
        : string.Join(" and ", _skillData._RequiredItems.Select(price => BWK_Inventory.Find(price.Key)?.Count(price.Value)));

    void SpawnPopup(string template, string message, Action? action = null)
    {
        if (template == "") return;
        Scenes.Only<BWK_UIManager>()?.SpawnPopupWithName((template, null, default, true),
            ([_skillData.name, message == "" ? _skillData.description : message, Needs], _skillData.Icon is { } icon ? [icon] : [], [action]));
    }
}
