namespace Brindle.Game;

/// <summary>Some levels in a row, with the place that the player has reached among them.</summary>
public sealed class Chapter
{
    /// <summary>Unique among the chapters of all types.</summary>
    public string chapterName = "";
    public List<SceneField> scenes = [];

    /// <summary>Whether leaving one of its levels raises the number of the level that the player sees.</summary>
    public bool increaseGloablIndex = true;

    /// <summary>Its levels can be played again, and what is reached in them isn't kept.</summary>
    public bool dontSave;

    public bool selecetRandomLevel;

    /// <summary>Its levels may have to be downloaded first.</summary>
    public bool loadByAddress;

    /// <summary>Ends after its last level; otherwise after so many levels in a row.</summary>
    public bool playUntillCompleted = true;
    public int levelsToPlayInARow = 1;

    /// <summary>The chapter that follows when this one is completed.</summary>
    public string NextForcedChapter = "";

    public EventList<string> OnThisChapterStart = new(), OnThisChapterStartRepeatable = new(), OnThisChapterCompletedByWin = new(), OnThisChapterEnd = new();

    public bool isChapterCompleted { get; internal set; }
    public int playedLevelsInARow { get; internal set; }

    /// <summary>How many levels were played in it, and what that means for the list: the place of the next one, and how often it was gone through.</summary>
    public int RealIndex { get; internal set; }
    public int RemappedIndex { get; internal set; }
    public int LoopCount { get; internal set; }

    public bool ContainsScene(SceneField scene) => scenes.Contains(scene);
    public bool IsFirstScene(SceneField scene) => scenes.FirstOrDefault()?.SceneName == scene.SceneName;
    public bool IsLastScene(SceneField scene) => scenes.LastOrDefault()?.SceneName == scene.SceneName;

    internal void Reset()
    {
        (isChapterCompleted, playedLevelsInARow) = (false, 0);
        (RealIndex, RemappedIndex, LoopCount) = (0, 0, 0);
    }
}
