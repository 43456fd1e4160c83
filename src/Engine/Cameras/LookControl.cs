namespace Brindle;

/// <summary>Turns its object as the player looks around. 0 degrees is where it looked when it was switched on.</summary>
public sealed class LookControl : Component
{
    public float PitchSpeed = 1, YawSpeed = 1;
    public float LowestPitch = -60, HighestPitch = 60;

    /// <summary>How far it may turn aside; 0 is all around.</summary>
    public float WidestYaw;

    public float Pitch { get; set; }
    public float Yaw { get; set; }

    /// <summary>Raised with what it has turned, for whatever sways with the look.</summary>
    public EventList<Vector2> OnTurned;
}
