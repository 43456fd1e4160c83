namespace Brindle.Game;

/// <summary>The car that the player rides in.</summary>
public sealed partial class PlayerVehicleController : Component
{
    /// <summary>The player opens its door.</summary>
    public void EnterCarStarted() { }

    /// <summary>He sits in it: it starts after a moment.</summary>
    public IEnumerator<Wait> PlayerStartMoveDelay()
    {
        yield break;
    }
}
