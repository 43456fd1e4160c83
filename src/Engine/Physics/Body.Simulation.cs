using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
namespace Brindle;

public sealed partial class Body
{
    readonly record struct Settings(float Mass, bool Gravity, bool Thin, float Drag, float AngularDrag, Fixed Fixed);

    internal const float Friction = .5f;

    Settings settings;                                  // as the simulation knows them
    RigidBody? rigid;                                   // while forces move it
    internal Vector3 Pivot;                             // its object's place, seen from its middle
    float size;
    bool stale;                                         // its parts have changed
    bool still;

    internal readonly List<Collider> Parts = [];

    /// <summary>Counts how often it was put together.</summary>
    internal int Builds { get; private set; }

    /// <summary>Bodies of the same family pass through each other; 0 is none.</summary>
    internal int Family;

    /// <summary>Whether forces move it.</summary>
    internal bool Free => rigid != null;
    internal RigidBody? Rigid => rigid;

    protected override void OnEnabled()
    {
        Simulation.Now.Bodies.Add(this);
        Object.OnMoved += Change;
        Regroup(Object);
        Adjust();
    }

    protected override void OnDisabled()
    {
        Simulation.Now.Bodies.Remove(this);
        Object.OnMoved -= Change;
        Adjust();
        Regroup(Object);
    }

    /// <summary>Colliders find their bodies by themselves.</summary>
    static void Regroup(SceneObject item)
    {
        foreach (var component in item.Components)
            if (component is Collider { Running: true } collider) collider.LookAgain();
        foreach (var child in item.Children) Regroup(child);
    }

    /// <summary>Its parts or its place have changed.</summary>
    internal void Change()
    {
        if (stale || !Free || Simulation.Now.Following) return;
        stale = true;
        Simulation.Now.Changed.Add(this);
    }

    /// <summary>Itself in the simulation, up to date; null while no forces move it.</summary>
    RigidBody? Ready()
    {
        Adjust();
        if (!Free) return null;
        Simulation.Now.Settle();
        Simulation.Now.Stirred = true;
        return rigid;
    }

    /// <summary>Takes over what was changed in the fields.</summary>
    internal void Adjust()
    {
        if (Free != (Running && !Kinematic))
        {
            if (Free) Simulation.Now.World.Remove(rigid!);
            rigid = Free ? null : Simulation.Now.World.CreateRigidBody();
            settings = default;
            Change();
            Regroup(Object);
            Simulation.Now.Rejoin();
        }
        var wanted = new Settings(Mass, Gravity, Thin, Drag, AngularDrag, Fixed);
        if (rigid == null || settings == wanted) return;
        if (settings.Mass != Mass) Change();
        settings = wanted;
        (rigid.AffectedByGravity, rigid.EnableCcd) = (Gravity, Thin);
        rigid.Damping = (PerStep(Drag), PerStep(AngularDrag));
        rigid.AllowedMotion = MotionAxes.All & ~(MotionAxes)Fixed;
        rigid.SetActivationState(true);
        Simulation.Now.Stirred = true;

        static float PerStep(float drag) => 1 - MathF.Exp(-MathF.Max(drag, 0) * (float)Time.Step);
    }

    /// <summary>Puts itself together from its parts, where its object is.</summary>
    internal void Build()
    {
        stale = false;
        if (rigid == null) return;
        rigid.ClearShapes(MassInertiaUpdateMode.Preserve);
        var (middle, turn) = (Middle(), Object.Rotation);
        if (!float.IsFinite(middle.LengthSquared())) return;            // then it takes its object back to where it was
        (rigid.Position, rigid.Orientation, rigid.Friction) = (middle, turn, Friction);
        (Pivot, size) = (Vector3.Transform(Object.Position - middle, Quaternion.Inverse(turn)), .1f);
        foreach (var part in Parts)
        {
            var offset = Vector3.Transform(part.Middle - middle, Quaternion.Inverse(turn));
            part.Solid = new(part, Place(part.Form, offset, Quaternion.Inverse(turn) * part.Turn));
            rigid.AddShape(part.Solid, MassInertiaUpdateMode.Preserve);
            size = MathF.Max(size, part.Reach);
        }
        rigid.SetMassInertia(MathF.Max(Mass, 1e-3f));
        Simulation.Now.Rejoin();
        Builds++;
    }

    /// <summary>Its middle of mass, as if it were the same stuff all through.</summary>
    Vector3 Middle()
    {
        var (sum, volume) = (Vector3.Zero, 0f);
        foreach (var part in Parts)
        {
            part.Form.CalculateMassInertia(out _, out _, out var share);
            (sum, volume) = (sum + part.Middle * share, volume + share);
        }
        return volume > 0 ? sum / volume : Object.Position;
    }

    static RigidBodyShape Place(RigidBodyShape form, Vector3 offset, Quaternion turn) =>
        offset.LengthSquared() < 1e-8f && MathF.Abs(turn.W) > .99999f ? form : new TransformedShape(form, offset, JMatrix.CreateFromQuaternion(turn));

    /// <summary>People walk around what lies still, unless it is one of them.</summary>
    internal bool LiesStill => rigid is { IsActive: false } && Family == 0;

    /// <summary>Takes its object along if forces moved it, or back if something above it has moved.</summary>
    internal bool Follow(bool moved, float later)
    {
        if (LiesStill != still)
        {
            still = !still;
            foreach (var part in Parts) Ground.Change(part.Solid!.WorldBoundingBox);
        }
        if (rigid == null || !(moved && rigid.IsActive) && Object.Placed) return false;
        rigid.PredictPose(later, out var middle, out var turn);
        Object.Position = middle + JVector.Transform(Pivot, turn);
        Object.Rotation = turn;
        _ = Object.World;                               // asked for, so that the next move is noticed
        foreach (var part in Parts) part.Measure();
        return true;
    }
}
