namespace Brindle.Game;

/// <summary>Lets a vehicle ride along its track.</summary>
public sealed partial class VehicleMoveController : Component
{
    public void StartSplineFollow() { }
}
