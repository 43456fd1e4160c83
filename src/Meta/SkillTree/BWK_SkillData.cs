namespace Brindle.Meta;

/// <summary>Something to learn. What comes of it, the game says in a type of its own.</summary>
public class BWK_SkillData : Asset
{
    /// <summary>Its saved state goes by it, so nothing else in the preferences may be called the same.</summary>
    public string name = "";
    public string description = "";
    public Sprite? Icon;

    /// <summary>Can't be learned. Counts only where no other skill leads to it.</summary>
    public bool _IsLocked;

    /// <summary>The player's, from the start if content says so.</summary>
    public bool _IsCompleted;

    /// <summary>What it costs, by the items' names.</summary>
    public Dictionary<string, int> _RequiredItems = [];

    protected override void OnRead() => _IsCompleted = Preferences.GetInt(name, _IsCompleted ? 1 : 0) == 1;

    /// <summary>Without a database, somebody else takes the price.</summary>
    protected override void Check()
    {
        if (BWK_Utility.LoadConfig<BWK_ItemDatabaseConfig>() is { } config) CheckKeys(_RequiredItems.Keys, "item", config.itemDatabase.Keys);
    }

    internal void Complete()
    {
        _IsCompleted = true;
        Preferences.SetInt(name, 1);
    }
}
