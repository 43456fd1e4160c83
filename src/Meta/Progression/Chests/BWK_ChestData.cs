namespace Brindle.Meta;

public enum Rarity { Common, Uncommon, Rare, Epic, Legendary }

/// <summary>A chest: how long it takes to open, and what can be in it.</summary>
public sealed class BWK_ChestData : Asset
{
    public string chestName = "";
    public Rarity rarity;

    /// <summary>Saved state goes by it.</summary>
    public int chestID;

    /// <summary>How long its lock takes; 0 opens at once.</summary>
    public int timerInMinutes;

    /// <summary>In how many steps it is earned, and whether opening it then takes a video.</summary>
    public int intervalNeededToOpen = 1;
    public bool intervalRequireRV = true;

    /// <summary>How many of its contents come out, by chance. All do with -1, and with 0, since no chest is for nothing.</summary>
    public int contentOpenAmount = -1;
    public Content[] Contents = [];

    /// <summary>Closed, while its lock opens, and open.</summary>
    public Sprite[] chestStateSprites = [];

    internal Sprite? Closed => chestStateSprites.ElementAtOrDefault(0);
    internal Sprite? Opening => chestStateSprites.ElementAtOrDefault(1) ?? Closed;
    internal Sprite? Open => chestStateSprites.ElementAtOrDefault(2) ?? Closed;

    /// <summary>What stands on the stage while it is opened. Without one its picture does.</summary>
    public Template<Animator>? Model;

    /// <summary>Of the rarity's name.</summary>
    public Color RarityColor = Color.White;

    /// <summary>Not everything that it shows comes out.</summary>
    public bool IsDrawn => contentOpenAmount > 0 && contentOpenAmount < Contents.Length;

    /// <summary>For this run, as for an event.</summary>
    public void ChangeChestContents(List<string> names, List<int> amounts, List<Sprite> sprites) =>
        Contents = [.. names.Select((name, i) => new Content { Name = name, Amount = amounts[i], Sprite = sprites[i] })];
    public void ChangeChestStateSprites(List<Sprite> sprites) => chestStateSprites = [.. sprites];
    public void ChangeChestTimer(int minutes) => timerInMinutes = minutes;

    internal void ShowRarity(Text text) => (text.Value, text.Color) = ($"{rarity}", RarityColor);

    /// <summary>In percent, which add up to 100.</summary>
    public int DropChance(Content content)
    {
        var total = Contents.Sum(one => one.DropRate);
        int Share(Content one) => total == 0 ? 0 : one.DropRate * 100 / total;
        return Share(content) + (content == Contents[0] ? 100 - Contents.Sum(Share) : 0);
    }

    /// <summary>The same chest, but all that is in it comes out.</summary>
    internal BWK_ChestData Whole()
    {
        var whole = (BWK_ChestData)MemberwiseClone();
        whole.contentOpenAmount = -1;
        return whole;
    }

    /// <summary>What comes out this time.</summary>
    public List<Content> GetRandomContent()
    {
        if (!IsDrawn) return [.. Contents];
        var (left, drawn) = (Contents.ToList(), new List<Content>());
        while (drawn.Count < contentOpenAmount)
        {
            var one = left[BWK_ChestDropper.Pick(left.ConvertAll(content => (float)content.DropRate))];
            left.Remove(one);
            drawn.Add(one);
        }
        return drawn;
    }
}

/// <summary>A reward in a chest, by its name.</summary>
public sealed class Content
{
    public string Name = "";
    public int Amount;
    public Sprite Sprite;

    /// <summary>How likely it comes out, compared with the others.</summary>
    public int DropRate = 100;

    /// <summary>In the form that those know who pay it out.</summary>
    internal static (List<string> names, List<int> amounts, List<Sprite> sprites) Bundle(List<Content> contents) =>
        (contents.ConvertAll(one => one.Name), contents.ConvertAll(one => one.Amount), contents.ConvertAll(one => one.Sprite));
}
