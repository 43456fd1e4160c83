namespace Brindle.Meta;

/// <summary>All chests, with the variants of their locks and contents that are tried out.</summary>
public sealed class BWK_AllChestDatas : Asset
{
    public BWK_ChestsManager? bwkChestsManager;
    public List<BWK_ChestData> ChestDatas = [];

    /// <summary>By the chests' numbers. Without any, chests are as their own files have them.</summary>
    public List<PossibleChestData> PossibleChestDatas = [];

    string VariantKey => $"{Path} variant";

    /// <summary>Begins with the last variant, since the locks that opened while nobody played were under way with it.</summary>
    protected override void OnRead()
    {
        var last = Preferences.GetInt(VariantKey);
        Assign(Has(last) ? last : 0);
    }

    /// <summary>Takes over one variant, for locks and openings that begin from now on.</summary>
    public void AssignABTestValue(int index)
    {
        if (!Has(index))
        {
            Log.Error($"{Path} has no variant {index}.");
            return;
        }
        if (Lacking is { } lacking) Log.Error(lacking);
        Preferences.SetInt(VariantKey, index);
        Assign(index);
    }

    bool Has(int index) => PossibleChestDatas.TrueForAll(possible => index >= 0 && index < possible.possibleChestValues.Count);

    void Assign(int index)
    {
        foreach (var chest in ChestDatas) PossibleFor(chest)?.possibleChestValues[index].CopyTo(chest);
        InitializeChestData();
    }

    /// <summary>Not told when it is read, since tools/import reads it to mend just that.</summary>
    string? Lacking => PossibleChestDatas.Count > 0 && ChestDatas.Find(chest => PossibleFor(chest) == null) is { } chest
        ? $"{Path} has more data than the PossibleChestDatas, which tools/import fills: '{chest.chestName}' is missing." : null;

    protected override void Check()
    {
        if (Lacking is { } lacking) throw new FormatException(lacking);
    }

    PossibleChestData? PossibleFor(BWK_ChestData chest) => PossibleChestDatas.Find(possible => possible.chestID == chest.chestID);

    /// <summary>Gives chests and contents their looks.</summary>
    public void InitializeChestData()
    {
        if (bwkChestsManager is not { } looks) return;
        foreach (var chest in ChestDatas)
        {
            (chest.chestStateSprites, chest.Model, chest.RarityColor) = (looks.GetStateSprites(chest), looks.Look(chest)?.Model, looks.GetRarityColor(chest.rarity));
            foreach (var content in chest.Contents) content.Sprite = looks.GetRewardSprite(content.Name)!;
        }
    }

    /// <summary>Numbers the chests by their places. What players have saved goes by these numbers.</summary>
    public void AssignChestID()
    {
        var variants = ChestDatas.ConvertAll(PossibleFor);
        foreach (var (place, chest) in ChestDatas.Index())
        {
            chest.chestID = place;
            variants[place]?.chestID = place;
        }
    }
}

public sealed class PossibleChestData
{
    public int chestID;
    public List<PossibleChestValues> possibleChestValues = [];
}

/// <summary>A variant of a chest.</summary>
public sealed class PossibleChestValues
{
    public int timerInMinutes, intervalNeededToOpen = 1, contentOpenAmount = -1;
    public bool intervalRequireRV = true;
    public Rarity rarity;
    public Content[] Contents = [];

    internal void CopyTo(BWK_ChestData chest)
    {
        (chest.timerInMinutes, chest.intervalNeededToOpen, chest.contentOpenAmount) = (timerInMinutes, intervalNeededToOpen, contentOpenAmount);
        (chest.intervalRequireRV, chest.rarity, chest.Contents) = (intervalRequireRV, rarity, Contents);
    }
}
