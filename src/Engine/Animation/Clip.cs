namespace Brindle;

/// <summary>A movement, worked out for every frame when it is first needed, so that playing it is a look-up.</summary>
sealed class Clip(string name, float length, bool loop, bool adds, ClipCall[] calls, Pose[] frames)
{
    public const int Rate = 60;

    public string Name => name;
    public float Length => length;
    public bool Loop => loop;
    public bool Adds => adds;                           // to the pose below it, instead of replacing it
    public ClipCall[] Calls => calls;

    public void Sample(float time, Pose into)
    {
        var at = Math.Clamp(time * Rate, 0, frames.Length - 1);
        var i = Math.Min((int)at, frames.Length - 2);
        into.Take(frames[i]);
        into.Mix(frames[i + 1], at - i);
    }
}
