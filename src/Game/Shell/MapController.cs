namespace Brindle.Game;

/// <summary>The map of the current chapter on the start screen.</summary>
public sealed partial class MapController : Component
{
    public SceneObject SpecialOpsMenuRoot;

    /// <summary>Points beside the chapter's own; the first leads to the special operations.</summary>
    public List<SceneObject> ExtraPoints { get; } = [];

    public void SetMapVisible(Sprite? map, int levelNumber, int chapterNumber, Color color, string missionTitle) { }
    public void SetUpSpecialOps(UIAssigner? point) { }
}
