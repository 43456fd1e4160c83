namespace Brindle.Toolkit;

public static class Flights
{
    const float Spare = 2;                              // seconds for whatever its last icon sets going

    /// <summary>Makes a flight that is ready to play and goes by itself.</summary>
    public static Flight Between(this Template<Flight> template, Vector3 from, SceneObject to, SceneObject parent)
    {
        var flight = template.Make(parent: parent);
        flight.Object.Position = from;
        flight.Target = to;
        flight.Object.Destroy(after: flight.Seconds + Spare);
        return flight;
    }
}
