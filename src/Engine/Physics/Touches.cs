using System.Runtime.InteropServices;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
namespace Brindle;

/// <summary>Finds out after each step who touches whom and who is inside what, and tells both sides when that begins, stays and ends.</summary>
sealed class Touches
{
    const Callbacks Contacts = Callbacks.ContactBegin | Callbacks.ContactStay | Callbacks.ContactEnd;
    const Callbacks Triggers = Callbacks.TriggerBegin | Callbacks.TriggerStay | Callbacks.TriggerEnd;

    /// <summary>One side of a touch: the collider and what moves it, both of which are told.</summary>
    readonly record struct Side(Collider Collider, SceneObject? Mover);
    readonly record struct Touch(Side One, Side Other, bool Trigger, long Step);
    readonly record struct News(Side To, Callbacks What, Contact Contact);

    readonly Dictionary<(int, int), Touch> touches = [];
    readonly List<(int, int)> over = [];
    readonly List<News> news = [];
    long step;

    /// <summary>First all is found out, then all are told, since they may change anything.</summary>
    public void Run(Simulation simulation)
    {
        step++;
        foreach (var body in simulation.Bodies)
            if (body.Rigid is { } rigid)
                foreach (var arbiter in rigid.Contacts) Meet(arbiter);
        foreach (var zone in simulation.Zones)
            foreach (var item in simulation.Movers)
                if (Vector3.Distance(zone.Middle, item.Middle) < zone.Reach + item.Reach && Hear(zone, item, Triggers)
                    && !simulation.Ignores(zone, item) && zone.Overlaps(item)) Note(zone, item, Triggers, item.Middle, default);
        Forget();
        foreach (var (to, what, contact) in news)
        {
            to.Collider.Object.Send(what, contact);
            if (to.Mover != null && to.Mover != to.Collider.Object) to.Mover.Send(what, contact);
        }
        news.Clear();
    }

    void Meet(Arbiter arbiter)
    {
        ref var contact = ref arbiter.Handle.Data;
        if ((contact.UsageMask & 15) == 0) return;
        var (one, other) = (Owner(arbiter.Body1, contact.Key.Key1), Owner(arbiter.Body2, contact.Key.Key2));
        if (!Hear(one, other, Contacts)) return;
        ref var first = ref contact.Contact0;
        if ((contact.UsageMask & 1) == 0) first = ref (contact.UsageMask & 2) != 0 ? ref contact.Contact1 : ref (contact.UsageMask & 4) != 0 ? ref contact.Contact2 : ref contact.Contact3;
        Note(one, other, Contacts, arbiter.Body1.Position + first.RelativePosition1, first.Normal);
    }

    static Collider Owner(RigidBody body, ulong shape)
    {
        foreach (var item in body.Shapes)
            if (item.ShapeId == shape) return ((Solid)item).Owner;
        throw new InvalidOperationException("A contact of no shape.");
    }

    static bool Hear(Collider one, Collider other, Callbacks what) => Hears(one.Object, what) || Hears(other.Object, what)
        || Hears(one.Station.Mover, what) || Hears(other.Station.Mover, what);

    static bool Hears(SceneObject? item, Callbacks what)
    {
        if (item is null) return false;
        foreach (var component in item.Components)
            if ((component.Info.Callbacks & what) != 0) return true;
        return false;
    }

    /// <summary>The normal is that of the first one's surface.</summary>
    void Note(Collider one, Collider other, Callbacks kind, Vector3 point, Vector3 normal)
    {
        ref var touch = ref CollectionsMarshal.GetValueRefOrAddDefault(touches, (one.Number, other.Number), out var known);
        if (touch.Step == step) return;                 // found from the other side
        touch = new(new(one, one.Station.Mover), new(other, other.Station.Mover), kind == Triggers, step);
        Tell(touch, kind & (known ? Callbacks.ContactStay | Callbacks.TriggerStay : Callbacks.ContactBegin | Callbacks.TriggerBegin), point, normal);
    }

    /// <summary>Touches that were not found again are over.</summary>
    void Forget()
    {
        foreach (var (pair, touch) in touches)
            if (touch.Step != step) over.Add(pair);
        foreach (var pair in over)
        {
            touches.Remove(pair, out var touch);
            Tell(touch, touch.Trigger ? Callbacks.TriggerEnd : Callbacks.ContactEnd, default, default);
        }
        over.Clear();
    }

    void Tell(Touch touch, Callbacks what, Vector3 point, Vector3 normal)
    {
        news.Add(new(touch.One, what, new(touch.Other.Collider, point, -normal)));
        news.Add(new(touch.Other, what, new(touch.One.Collider, point, normal)));
    }
}
