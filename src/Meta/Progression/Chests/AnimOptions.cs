namespace Brindle.Meta;

/// <summary>How something moves by itself, in seconds.</summary>
public class AnimOptions
{
    public float Delay, Duration = .5f;
    public Ease Ease = Ease.Linear;

    internal Tween<T> Of<T>(Tween<T> tween) where T : struct => tween.After(Delay).With(Ease).InRealTime();
}

/// <summary>How something leaps: how high, and in how many leaps.</summary>
public sealed class JumpAnimOptions : AnimOptions
{
    public float JumpForce = 100;
    public int JumpTimes = 1;
}
