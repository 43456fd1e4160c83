using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
namespace Brindle;

public sealed partial class Collider
{
    static readonly PerRun<int[]> count = new(() => [0]);

    Vector3 scale;
    int hangings = -1;                                  // when it last looked at what is above it
    bool unsettled;

    /// <summary>The same in every run, for a steady order.</summary>
    internal readonly int Number = ++count.Value[0];

    /// <summary>What it is for the simulation at present.</summary>
    internal Station Station { get; private set; }
    internal Solid? Solid;                              // its shape, while it has a station
    internal RigidBody? Stand;                          // holds the shape of a thing
    internal int Spot = -1;                             // among the movers

    internal RigidBodyShape Form => Shape.Form(scale);
    internal Vector3 Half => Shape.Half(scale);

    /// <summary>Whether people walk around it, or on it.</summary>
    internal bool StandsStill => Station.Role == Role.Thing || Station is { Role: Role.Part, Body.LiesStill: true };

    /// <summary>Its middle, and the radius of a ball around it.</summary>
    internal Vector3 Middle { get; private set; }
    internal Quaternion Turn { get; private set; }
    internal float Reach { get; private set; }

    protected override void OnEnabled()
    {
        Object.OnMoved += Unsettle;
        LookAgain();
    }

    protected override void OnDisabled()
    {
        Object.OnMoved -= Unsettle;
        Leave();
    }

    /// <summary>Something above it has changed.</summary>
    internal void LookAgain()
    {
        hangings = -1;
        Unsettle();
    }

    void Unsettle()
    {
        if (unsettled || Station.Role == Role.Part && Simulation.Now.Following) return;
        unsettled = true;
        Simulation.Now.Unsettled.Add(this);
    }

    /// <summary>Brings the simulation up to date with its object.</summary>
    internal void Settle()
    {
        unsettled = false;
        if (!Running) return;
        var station = hangings == SceneObject.Hangings ? Station : FindStation();
        Measure();
        if (!float.IsFinite(Middle.LengthSquared()))
        {
            Log.Error($"{this} is at {Middle}: physics goes on without it");
            Leave();
            hangings = -1;
        }
        else if (Solid != null && station == Station) Simulation.Now.Move(this);
        else
        {
            Leave();
            Simulation.Now.Add(this, Station = station);
        }
    }

    void Leave()
    {
        Simulation.Now.Remove(this);
        (Station, Solid, Stand) = (default, null, null);
    }

    Station FindStation()
    {
        hangings = SceneObject.Hangings;
        var body = Object.GetAbove<Body>() is { Running: true } found ? found : null;
        var person = Object.GetAbove<PathAgent>();
        var role = Trigger ? Role.Zone : body is { Free: true } ? Role.Part : person != null || Get<BoneHolder>() != null ? Role.Person : Role.Thing;
        return new(role, body, body?.Object ?? person?.Object);
    }

    internal void Measure()
    {
        var world = Object.World;
        var now = new Vector3(new Vector3(world.M11, world.M12, world.M13).Length(),
            new Vector3(world.M21, world.M22, world.M23).Length(), new Vector3(world.M31, world.M32, world.M33).Length());
        if (!Simulation.Now.Following && Vector3.DistanceSquared(now, scale) > 1e-8f) (scale, Solid) = (now, null);         // what falls below something stretched keeps its size
        Middle = Vector3.Transform(Center ?? new(0, Shape.Height / 2, 0), world);
        Turn = Object.Rotation;
        Reach = Shape.Reach(scale);
        Simulation.Now.Movers.Update(this);
    }
}

/// <summary>What a collider is for the simulation; the body it belongs to; and what moves it, which is told of its contacts as well.</summary>
readonly record struct Station(Role Role, Body? Body, SceneObject? Mover);

enum Role
{
    None,

    /// <summary>Stands for itself.</summary>
    Thing,

    /// <summary>Belongs to a body that forces move.</summary>
    Part,

    /// <summary>Belongs to a person: hit by rays, but pushes nothing.</summary>
    Person,
    Zone,
}
