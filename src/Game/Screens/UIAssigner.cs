namespace Brindle.Game;

/// <summary>The parts of a template, by their positions. A view with a name for each part says more, and is checked: see <see cref="RewardView"/>.</summary>
public sealed class UIAssigner : Component
{
    public Text[] _Texts = [];
    public SceneObject[] _SceneObjects = [];
    public Image[] _Images = [];
    public Button[] _Buttons = [];
    public Sprite[] _Sprites = [];

    /// <summary>Those that stand in the world instead of on the screen.</summary>
    public Text[] _WorldTexts = [];
    public Slider[] _Sliders = [];
    public Color[] _Colors = [];
    public SceneObject[] _Transforms = [];
}
