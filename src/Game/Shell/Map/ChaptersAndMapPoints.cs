namespace Brindle.Game;

/// <summary>Where the points of a type of chapters stand on its maps.</summary>
public sealed class ChaptersAndMapPoints
{
    public string ChapterTypeName = "Normal";
    public List<ChapterPoints> MapPoints = [];
}

/// <summary>The points of one map, from its middle.</summary>
public sealed class ChapterPoints
{
    /// <summary>Of the levels, in their order.</summary>
    public List<Vector2> normalChapterPointLocations = [];

    /// <summary>Of what lies beside the way; the first is the special operations.</summary>
    public List<Vector2> extraChapterPointLocations = [];

    /// <summary>In place of the usual ones, where something else lies there.</summary>
    public List<Template<UIAssigner>>? ExtraPointPrefabs;
}
