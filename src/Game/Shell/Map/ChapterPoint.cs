namespace Brindle.Game;

/// <summary>Beside the map's way: its button leads to a chapter that can be played as often as one likes.</summary>
public sealed class ChapterPoint : Component
{
    public string Chapter = "";

    static GManager Hub => GManager.instance;

    public void Open()
    {
        if (Hub.isOnMenuOrInLevel) Hub.SC_LoadLevelByChapterName(Chapter);
        else Hub.SendMessageTitle("Not Available in Level!", false, 2);
    }
}
