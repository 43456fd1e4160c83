namespace Brindle.Meta;

/// <summary>The parts of the calendar's templates, which <see cref="DailyReward"/> knows by their positions.</summary>
public sealed class DailyRewardUiManager : Component
{
    public SceneObject[] _Objects = [], _Transforms = [];
    public Image[] _Images = [];
    public Button[] _Buttons = [];
    public Text[] _Texts = [];
}
