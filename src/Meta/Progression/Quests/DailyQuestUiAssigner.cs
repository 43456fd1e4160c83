namespace Brindle.Meta;

/// <summary>The parts of the quests' templates, which <see cref="DailyQuestManager"/> knows by their positions.</summary>
public sealed class DailyQuestUiAssigner : Component
{
    public Text[] _Texts = [];
    public Image[] _Images = [];
    public SceneObject[] _Elements = [], _Transforms = [];
    public Button[] _Buttons = [];
    public Slider[] _Sliders = [];
}
