namespace Brindle.Game;

/// <summary>The map of the current chapter. Its points appear one after the other, and the way grows with them.</summary>
public sealed partial class MapController : Component
{
    /// <summary>The first entry counts.</summary>
    public List<ChaptersAndMapPoints> ChaptersAndMapPoints = [];
    public Image Map;

    /// <summary>The points are made below it.</summary>
    public SceneObject MapRootTransform;

    /// <summary>What is behind the player, and the whole way.</summary>
    public Polyline _uiLineRenderer01, _uiLineRenderer02;

    // ---- Points
    public Template<MapPointView> pointPrefab;

    /// <summary>By position; the first leads to the special operations.</summary>
    public List<Template<UIAssigner>> ExtraPointPrefabs = [];
    public float DefaultScale = .1497671f, ExtraScale = .22f;

    /// <summary>How the points of levels look that the player has reached.</summary>
    public Sprite NormalPoint;
    public Color NormalColor = Color.White;

    /// <summary>The level to play next glows in it.</summary>
    public Color SelectedColor = Color.White;

    /// <summary>The colour of the icons of levels that come later.</summary>
    public Color lightColor = Color.White;

    /// <summary>After the last level of the story stands its first one again.</summary>
    public bool GoesRound;

    /// <summary>Seconds from point to point.</summary>
    public float AnimDelay = .5f;

    public List<SceneObject> Points { get; } = [];
    public List<SceneObject> ExtraPoints { get; } = [];

    Func<IEnumerator<Wait>>? journey;                   // until it has arrived
    Routine? travelling;

    static GManager Hub => GManager.instance;

    /// <summary>Whoever leaves the map on the way finds it again from the start.</summary>
    protected override void OnEnabled()
    {
        if (journey != null) travelling = Run(journey());
    }

    /// <summary>Chapters and levels count from 1.</summary>
    public void SetMapVisible(Sprite? map, int levelNumber, int chapterNumber, Color color, string missionTitle)
    {
        travelling?.Stop();
        CreatePoints(chapterNumber);
        journey = () => MapAnim(map, levelNumber, chapterNumber, color, missionTitle);
        if (Running) travelling = Run(journey());
    }

    void CreatePoints(int chapterNumber)
    {
        foreach (var point in Points.Concat(ExtraPoints)) point.Destroy();
        Points.Clear();
        ExtraPoints.Clear();
        if (ChaptersAndMapPoints.FirstOrDefault()?.MapPoints.ElementAtOrDefault(chapterNumber - 1) is not { } layout) return;
        foreach (var at in layout.normalChapterPointLocations) Points.Add(Put(pointPrefab.Make(parent: MapRootTransform).Object, at, DefaultScale));
        foreach (var (template, at) in (layout.ExtraPointPrefabs ?? ExtraPointPrefabs).Zip(layout.extraChapterPointLocations)) ExtraPoints.Add(Put(template.Make(parent: MapRootTransform).Object, at, ExtraScale));
    }

    static SceneObject Put(SceneObject point, Vector2 at, float scale)
    {
        point.LocalScale = new(scale);
        point.Get<Place>()!.At = at;
        return point;
    }

    IEnumerator<Wait> MapAnim(Sprite? map, int levelNumber, int chapterNumber, Color color, string missionTitle)
    {
        (Map.Sprite, Map.Color) = (map, color);
        _uiLineRenderer01.Points.Clear();
        _uiLineRenderer02.Points.Clear();
        foreach (var point in Points) point.Active = false;
        if (ExtraPoints.Count > 0) SetUpSpecialOps(ExtraPoints[0].Get<UIAssigner>());

        var first = Hub.defaultSceneNamesList.IndexOf(Hub.SC_CurrentLevelName) + 1 - levelNumber;
        for (var i = 0; i < Points.Count; i++)
        {
            Points[i].Active = true;
            var point = Points[i].Get<MapPointView>()!;
            point.Icon.Sprite = FindMissionSprite(first + i);
            if (i < levelNumber) ShowReached(point);
            else ShowLater(point, i + 1 - levelNumber);
            ShowStars(point, Hub.GetLevelStarWithInfo(chapterNumber, i + 1));
            if (i == levelNumber - 1) ShowCurrent(point, missionTitle);

            var at = Points[i].Get<Place>()!.At;
            _uiLineRenderer02.Points.Add(at);
            if (i < levelNumber) _uiLineRenderer01.Points.Add(at);
            yield return AnimDelay;
        }
        journey = null;
    }

    Sprite? FindMissionSprite(int index)
    {
        var story = Hub.defaultSceneNamesList;
        if (GoesRound && (index >= 0 || Hub.SC_GlobalLevelIndex > Points.Count)) index = (index + story.Count) % Math.Max(story.Count, 1);         // before it, on the first map, lies the tutorial
        var scene = story.ElementAtOrDefault(index);
        return (scene == null ? null : Hub.FindMissionInfo(ChapterTypeNames.Normal, scene)?.MissionIcon) ?? Hub.missionInfoData.DefaultMissionIcon;
    }
}
