namespace Brindle.Game;

// What is worth a look before he goes on: a blast, and whoever is still in the air.
public sealed partial class PlayerManager
{
    const float BlastTime = 1.7f, FallTime = 1.9f;      // seconds
    const float FarOff = 45, High = 1.6f;               // metres

    double blastOver, fallOver;

    /// <summary>An ordinary kill isn't: he lies there before anybody would turn away.</summary>
    public bool HasSomethingToSee => Time.Now < blastOver || Time.Now < fallOver && _LastKilledEnemy is { } last && last != null && IsInTheAir(last);

    public void SeeBlast(Vector3 at)
    {
        if (Vector3.Distance(at, Position) < FarOff) blastOver = Time.Now + BlastTime;
    }

    static bool IsInTheAir(EnemyController enemy) => enemy.Ragdoll is { Fallen: true } body && body.Bodies.FirstOrDefault() is { } hips && Physics.Ray(hips.Position, -Vector3.UnitY, High, Solid) == null;
}
