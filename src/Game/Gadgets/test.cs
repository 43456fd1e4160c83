namespace Brindle.Game;

/// <summary>Lets its object grow to its full size, and tells in the log when that begins and ends: to see whether tweens run where it stands.</summary>
public sealed class @test : Component
{
    const float Seconds = 3;

    public float Delay = 3;

    public void testFunc() => Object.ScaleTo(Vector3.One, Seconds).After(Delay).OnBegin(() => Log.Tell("OnPlay")).Then(() => Log.Tell("OnComplete"));
}
