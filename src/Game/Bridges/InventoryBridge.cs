namespace Brindle.Game;

/// <summary>
/// Honours the player for what he wins: a medal for each star that he didn't have of that level, and a crown for the end of a
/// chapter and for special operations.
/// </summary>
public sealed class InventoryBridge : Component
{
    const int LevelsInChapter = 5;

    public BWK_Inventory Inventory;
    public string Medal = "Medal", Crown = "Crown";

    /// <summary>Tells on the win screen what there was.</summary>
    public Template<ItemNewsView> NewsTemplate;
    public SceneObject News;

    /// <summary>The last level of a chapter was won for the first time.</summary>
    public EventList ChapterWonEvent;

    static GManager Hub => GManager.instance;

    /// <summary>To be told before the level's stars are saved.</summary>
    public void LevelCompleted()
    {
        foreach (var old in News.GetAllBelow<ItemNewsView>(inactive: true)) old.Object.Destroy();
        News.Active = false;
        if (Hub.currentChapterType == ChapterTypeNames.PVP) return;
        var (before, now) = (Math.Max(Hub.GetLevelStar, 0), Hub.EarnedStars);
        if (now <= before) return;
        Give(Medal, now - before);
        if (before > 0) return;
        var lastOfChapter = !Hub.isOnExtraLevel && Hub.SC_GlobalLevelIndex % LevelsInChapter == 0;
        if (lastOfChapter || Hub.isOnExtraLevel) Give(Crown, 1);
        if (lastOfChapter) ChapterWonEvent.Raise();
    }

    void Give(string item, int amount)
    {
        Inventory.AddItem(item, amount);
        if (Hub._skillTreeManager?.Nodes.Exists(node => !node._skillData._IsCompleted) == false) return;          // there is nothing left to learn for it
        News.Active = true;
        var news = NewsTemplate.Make(parent: News);
        news.Amount.Value = $"+{amount}";
        news.Icon.Sprite = BWK_Inventory.Find(item)?.Icon;
    }
}

public sealed class ItemNewsView : Component
{
    public Text Amount;
    public Image Icon;
}
