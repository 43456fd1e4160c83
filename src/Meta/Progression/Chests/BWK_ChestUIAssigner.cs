namespace Brindle.Meta;

/// <summary>The parts of the chests' windows, which <see cref="BWK_ChestSystem"/> knows by their positions.</summary>
public sealed class BWK_ChestUIAssigner : Component
{
    public SceneObject[] _Objects = [], _Transforms = [];
    public Image[] _Images = [];
    public Button[] _Buttons = [];
    public Text[] _Texts = [];
    public Slider[] _Sliders = [];
}
