namespace Brindle.Meta;

/// <summary>The parts of a template, which whoever makes it knows by their positions.</summary>
public abstract class TemplateParts : Component
{
    public SceneObject[] _Objects = [], _Transforms = [];
    public Image[] _Images = [];
    public Button[] _Buttons = [];
    public Text[] _Texts = [];
    public Slider[] _Sliders = [];
}
