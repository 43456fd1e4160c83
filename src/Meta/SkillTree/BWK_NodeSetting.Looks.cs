namespace Brindle.Meta;

// What is seen of it, and of the lines to those that follow.
public sealed partial class BWK_NodeSetting
{
    const int Completed = 0, Locked = 1, Available = 2;

    readonly List<Slider> sliders = [];
    Tween<Vector3>? pulse;

    /// <summary>Shows how things stand. Animated, it lights the way to those that follow, and they open.</summary>
    public void CheckMyStatus(bool Anim)
    {
        OnSkillLockedStatusChanged.Raise(IsLocked);
        VisibilityChange(_skillData._IsCompleted ? Completed : IsLocked ? Locked : Available);
        if (Anim && IsAvailable) ButtonClickAnimation();
        SliderAnim(Anim && _skillData._IsCompleted);
    }

    /// <summary>Its look: 0 is learned, 1 locked, 2 open.</summary>
    public void VisibilityChange(int index)
    {
        if (index is < 0 or > 2) return;
        foreach (var (i, look) in VisibilityStatus.Index()) look.Active = i == (index + 2) % 3;
    }

    public void UpdateTextAndSprite()
    {
        foreach (var text in _NameText) text.Value = _skillData.name;
        foreach (var image in _Sprites) image.Sprite = _skillData.Icon;
    }

    public void SetButtonActivated(bool value)
    {
        foreach (var button in Buttons) button.Interactable = value;
    }

    /// <summary>Fills the lines bit by bit, or shows them as they are.</summary>
    public void SliderAnim(bool value)
    {
        if (value) Run(Lead(SliderAnimDuration));
        else SliderMoveNoAnim();
    }

    public void SliderMoveNoAnim()
    {
        foreach (var slider in sliders) slider.Value = _skillData._IsCompleted ? 1 : 0;
    }

    IEnumerator<Wait> Lead(float seconds)
    {
        foreach (var slider in sliders) slider.SlideTo(1, seconds);
        yield return seconds;
        foreach (var child in ChildNodes) child.CheckMyStatus(true);
    }

    /// <summary>As if it was learned now.</summary>
    internal IEnumerator<Wait> Replay(float delay, float seconds)
    {
        yield return Wait.EndOfFrame;                   // when the lines are there
        VisibilityChange(Available);
        foreach (var child in ChildNodes) child.VisibilityChange(Locked);
        foreach (var slider in sliders) slider.Value = 0;
        yield return delay;
        VisibilityChange(Completed);
        yield return Run(Lead(seconds));
    }

    public void ButtonClickAnimation()
    {
        if (DisableButtonAnimation) return;
        pulse?.Kill();
        pulse = Object.ScaleTo(new(1 + ButtonAnimationScale), ButtonAnimationDuration).From(Vector3.One).With(ButtonAnimationEase).Repeat(2, Loops.BackAndForth);
    }
}
