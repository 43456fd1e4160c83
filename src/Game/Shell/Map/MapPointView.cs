namespace Brindle.Game;

/// <summary>A level on the map.</summary>
public sealed class MapPointView : Component
{
    public Button Button;

    /// <summary>What kind of level it is, on a disc with a mark.</summary>
    public Image Disc, Icon;
    public SceneObject Mark;
    public SceneObject Done, Lock;

    /// <summary>One is shown for each that was earned there.</summary>
    public SceneObject[] Stars = [];
    public SceneObject StarsRow;

    /// <summary>Only at the level that comes next: its number and title, and rings that go out from it.</summary>
    public SceneObject Here;
    public Text Number, Title;
    public Image OuterRing, InnerRing;
}
