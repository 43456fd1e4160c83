namespace Brindle.Game;

/// <summary>Chapters of one kind: "Normal", "Tutorial", "Special Ops", "PVP".</summary>
public sealed class BWK_SceneChangerChapterType
{
    /// <summary>Saved keys begin with it.</summary>
    public string ChapterTypeName = "";
    public List<Chapter> Chapters = [];

    /// <summary>What stands before the names of its levels where they are downloaded from.</summary>
    public string scenesPath = "scenes/";

    /// <summary>Raised with the number of times that all of its levels have been gone through.</summary>
    public EventList<int> OnNewLoopStart = new();

    /// <summary>How many levels were played in it; see <see cref="Chapter.RealIndex"/>.</summary>
    public int RealIndex { get; internal set; }
    public int RemappedIndex { get; internal set; }
    public int LoopCount { get; internal set; }

    public List<SceneField> AllScenesInThisChapterType { get; internal set; } = [];

    /// <summary>The scene that its place points to. A place before the first scene counts from the end.</summary>
    internal SceneField? Next => AllScenesInThisChapterType is { Count: > 0 } scenes ? scenes[(RemappedIndex + scenes.Count) % scenes.Count] : null;
}
