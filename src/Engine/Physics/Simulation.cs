using Jitter2;
using Jitter2.Collision;
using Jitter2.Dynamics;
namespace Brindle;

/// <summary>
/// All that physics knows of a run. Colliders leave word when something about them changes; whoever asks or steps settles that
/// first. What stands and what forces move is in the library's world. People's parts, which move in every frame, cost too much
/// there: they are in a plain list, as zones are.
/// </summary>
sealed partial class Simulation : IBroadPhaseFilter
{
    static readonly PerRun<Simulation> now = new(() => new());
    public static Simulation Now => now.Value;

    public readonly World World = new() { SolveMode = SolveMode.Deterministic, SubstepCount = 2 };
    public readonly List<Collider> Unsettled = [], Zones = [];
    public readonly List<Body> Bodies = [], Changed = [];
    public readonly Movers Movers = new();              // what zones notice

    readonly List<Joint> joints = [];
    readonly HashSet<(int, int)> ignored = [];
    readonly Touches touches = new();
    int families;
    bool loose;                                         // joints may have to take hold

    Simulation()
    {
        World.BroadPhaseFilter = this;
        wanted = proxy => asked.Has(((Solid)proxy).Owner.Object.Layer);
    }

    /// <summary>Whether something may have to wake up.</summary>
    public bool Stirred { private get; set; }

    /// <summary>While bodies take their objects along.</summary>
    public bool Following { get; private set; }

    public void Step()
    {
        using var counted = Spent.On("physics");
        foreach (var body in Bodies) body.Adjust();
        Settle();
        if (loose) Hold();
        if (Stirred || Bodies.Exists(body => body.Rigid is { IsActive: true }))
        {
            Stirred = false;
            World.Step((float)Time.Step, multiThread: false);
            Follow(0);
        }
        touches.Run(this);
    }

    /// <summary>Shows what forces move where it is so many seconds after the last step: frames and steps come at different times.</summary>
    public void Show(double later)
    {
        if (later > Time.Slack && Bodies.Exists(body => body.Rigid is { IsActive: true })) Follow((float)later);
    }

    /// <summary>Objects that stand below others are put right after those.</summary>
    void Follow(float later)
    {
        Following = true;
        for (var (first, more) = (true, true); more; first = false)
        {
            more = false;
            foreach (var body in Bodies) more |= body.Follow(first, later);
        }
        Following = false;
    }

    // ---- Colliders

    public void Settle()
    {
        for (var i = 0; i < Unsettled.Count; i++) Unsettled[i].Settle();
        Unsettled.Clear();
        foreach (var body in Changed) body.Build();
        Changed.Clear();
    }

    public void Add(Collider item, Station station)
    {
        var (role, body, mover) = station;
        if (role == Role.Zone) Zones.Add(item);
        else if (mover is not null) Movers.Add(item);
        if (role == Role.Part)
        {
            body!.Parts.Add(item);
            body.Change();
            return;                                     // the body gives it its shape
        }
        item.Solid = new(item, item.Form);
        if (role != Role.Thing) return;
        var stand = item.Stand = World.CreateRigidBody();
        (stand.MotionType, stand.Friction, stand.Position, stand.Orientation) = (MotionType.Static, Body.Friction, item.Middle, item.Turn);
        stand.AddShape(item.Solid, MassInertiaUpdateMode.Preserve);
        Stir(stand);
    }

    public void Move(Collider item)
    {
        if (item.Station.Role == Role.Part) item.Station.Body!.Change();
        if (item.Stand is not { } stand) return;
        Stir(stand);
        if ((Vector3)stand.Position != item.Middle) stand.Position = item.Middle;
        if ((Quaternion)stand.Orientation != item.Turn) stand.Orientation = item.Turn;
        Stir(stand);
    }

    public void Remove(Collider item)
    {
        var (role, body, _) = item.Station;
        if (role == Role.Zone) Zones.Remove(item);
        Movers.Remove(item);
        if (role == Role.Part)
        {
            body!.Parts.Remove(item);
            body.Change();
        }
        if (item.Stand is not { } stand) return;
        Stir(stand);
        World.Remove(stand);
    }

    /// <summary>What lies there may have to wake up, and people to find other ways.</summary>
    void Stir(RigidBody stand)
    {
        Stirred = true;
        Ground.Change(stand.Shapes[0].WorldBoundingBox);
    }

    // ---- Joints, and who passes through whom

    public void Add(Joint joint, Body upper, Body lower)
    {
        joints.Add(joint);
        loose = true;
        if (upper.Family == 0) upper.Family = lower.Family != 0 ? lower.Family : ++families;
        if (lower.Family == upper.Family) return;
        var joining = lower.Family;
        lower.Family = upper.Family;
        if (joining == 0) return;
        foreach (var body in Bodies)
            if (body.Family == joining) body.Family = upper.Family;
    }

    public void Remove(Joint joint) => joints.Remove(joint);

    /// <summary>Joints look again whether they hold.</summary>
    public void Rejoin() => loose = true;

    void Hold()
    {
        loose = false;
        joints.RemoveAll(joint => joint.Over);
        foreach (var joint in joints) joint.Hold();
    }

    public void Ignore(Collider one, Collider other)
    {
        ignored.Add((one.Number, other.Number));
        ignored.Add((other.Number, one.Number));
        if (one.Solid is { } a && other.Solid is { } b && World.GetArbiter(Math.Min(a.ShapeId, b.ShapeId), Math.Max(a.ShapeId, b.ShapeId), out var contact))
            World.Remove(contact);
    }

    public bool Ignores(Collider one, Collider other) => ignored.Count > 0 && ignored.Contains((one.Number, other.Number));

    public bool Filter(IDynamicTreeProxy a, IDynamicTreeProxy b)
    {
        var (one, other) = (((Solid)a).Owner, ((Solid)b).Owner);
        return !(one.Station.Body is { Family: > 0 } body && body.Family == other.Station.Body?.Family) && !Ignores(one, other);
    }
}
