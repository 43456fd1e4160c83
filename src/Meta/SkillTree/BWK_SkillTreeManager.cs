namespace Brindle.Meta;

/// <summary>The tree of all skills, whose nodes stand below it. It can be asked while it isn't shown.</summary>
public sealed class BWK_SkillTreeManager : Component
{
    const string LastUnlockKey = "LastUnlock_0";

    /// <summary>Pays for skills. Without it, they tell by <see cref="BWK_NodeSetting.RemoveItemsEvent"/> what they cost.</summary>
    public BWK_Inventory? _inventory;

    /// <summary>Seconds until <see cref="AnimationLastUnlock"/> begins, and that its lines take.</summary>
    public float WaitUnlockTime = 2, SliderMoveAnimSpeed = 2;

    /// <summary>There is a skill that the player can pay. Found out by <see cref="CheckAvailability"/>.</summary>
    public EventList SkillAvailableEvent;

    List<BWK_NodeSetting>? nodes;

    public List<BWK_NodeSetting> Nodes => nodes ??= Object.GetAllBelow<BWK_NodeSetting>(inactive: true);

    /// <summary>What the player has learned.</summary>
    public IEnumerable<BWK_SkillData> Completed => Nodes.Select(node => node._skillData).Where(skill => skill._IsCompleted);

    public void CheckAvailability()
    {
        if (Nodes.Exists(node => node is { IsAvailable: true, MissingItem: null })) SkillAvailableEvent.Raise();
    }

    // ---- Gifts: they cost nothing

    /// <summary>While the tree isn't shown, whatever comes before the skill may still be missing.</summary>
    public void UnlockSkillByName(string skillName)
    {
        foreach (var node in Nodes.Where(node => node._skillData.name == skillName))
            if (Running) node.UnlockSkill();
            else node._skillData.Complete();
    }

    public void UnlockNextAvailableSkill() => Nodes.Find(node => node.IsAvailable)?.UnlockSkill();

    // ---- The latest skill that led to others

    internal void Remember(BWK_NodeSetting node) => Preferences.SetText(LastUnlockKey, node.ChildNodes.Count > 0 ? node._skillData.name : "");

    /// <summary>Shows once more how it opened them.</summary>
    public void AnimationLastUnlock()
    {
        if (Nodes.Find(node => node._skillData.name == Preferences.GetText(LastUnlockKey)) is { _skillData._IsCompleted: true } last) Run(last.Replay(WaitUnlockTime, SliderMoveAnimSpeed));
    }
}
