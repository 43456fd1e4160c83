/*
 * Once a step, gathers pairs of colliders from three sources: the physics engine's own contacts,
 * moving bodies tested against people, and zones tested against movers. Each pair found goes
 * through Note, which stamps it with the current step number and queues a begin or a stay. Forget
 * then ends those whose stamp is old. Only after that does Run send the queued news, so nothing a
 * listener does can disturb the search.
 */
using System.Runtime.InteropServices;
using Jitter2.Dynamics;
namespace Brindle;

/// <summary>Finds out after each step who touches whom and who is inside what, and tells both sides when that begins, stays and ends.</summary>
sealed class Touches
{
    public const Callbacks Contacts = Callbacks.ContactBegin | Callbacks.ContactStay | Callbacks.ContactEnd;
    const Callbacks Triggers = Callbacks.TriggerBegin | Callbacks.TriggerStay | Callbacks.TriggerEnd;

    /// <summary>One side of a touch: the collider and what moves it, both of which are told.</summary>
    readonly record struct Side(Collider Collider, SceneObject? Mover);
    /// <summary>
    /// Step is the last one in which the pair was found; Trigger decides which kind of end it gets.
    /// </summary>
    readonly record struct Touch(Side One, Side Other, bool Trigger, long Step);
    readonly record struct News(Side To, Callbacks What, Contact Contact);

    readonly Dictionary<(int, int), Touch> touches = [];
    readonly List<(int, int)> over = [];
    readonly List<News> news = [];
    long step;

    /// <summary>First all is found out, then all are told, since they may change anything.</summary>
    public void Run(Simulation simulation)
    {
        // Must come before the searches: a new entry in the dictionary has Step 0, and Note would
        // take it for one already found if the count were still 0.
        step++;
        foreach (var body in simulation.Bodies)
            if (body.Rigid is { } rigid)
                foreach (var arbiter in rigid.Contacts) Meet(arbiter);
        if (ComponentType.AnyFeels)
            foreach (var body in simulation.Bodies)
                if (body.Rigid is { IsActive: true })
                    foreach (var part in body.Parts) Strike(simulation, part);
        foreach (var zone in simulation.Zones) Enter(simulation, zone);
        Forget();
        foreach (var (to, what, contact) in news)
        {
            to.Collider.Object.Send(what, contact);
            // The mover is often another object than the collider's own; where both are the same,
            // it is told just once.
            if (to.Mover != null && to.Mover != to.Collider.Object) to.Mover.Send(what, contact);
        }
        news.Clear();
    }

    void Enter(Simulation simulation, Collider zone)
    {
        // Spheres around both are compared first, by squared distance: with reaches of 3 and 1,
        // middles 4 or more apart are out before Overlaps is asked.
        var (middle, reach) = (zone.Middle, zone.Reach);
        foreach (ref readonly var spot in simulation.Movers.All)
            if (Vector3.DistanceSquared(middle, spot.Middle) < (reach + spot.Reach) * (reach + spot.Reach)
                && (Hears(zone, Triggers) || Hears(spot.Owner, Triggers)) && !simulation.Ignores(zone, spot.Owner) && zone.Overlaps(spot.Owner))
                Note(zone, spot.Owner, Triggers, spot.Middle, default);
    }

    /// <summary>People push nothing, so only this finds out what is thrown at them.</summary>
    void Strike(Simulation simulation, Collider part)
    {
        var (middle, reach) = (part.Middle, part.Reach);
        foreach (ref readonly var spot in simulation.Movers.All)
            if (Vector3.DistanceSquared(middle, spot.Middle) < (reach + spot.Reach) * (reach + spot.Reach) && spot.Owner.Station.Role == Role.Person
                && (Hears(spot.Owner, Contacts) || Hears(part, Contacts)) && !simulation.Ignores(part, spot.Owner) && part.Overlaps(spot.Owner))
            {
                // Two equal middles give no direction, and normalizing zero would give NaN, so up
                // is taken.
                var way = middle == spot.Middle ? Vector3.UnitY : Vector3.Normalize(spot.Middle - middle);
                // The point is not measured: it lies on the part's sphere, towards the person.
                Note(part, spot.Owner, Contacts, middle + way * reach, way);
            }
    }

    void Meet(Arbiter arbiter)
    {
        ref var contact = ref arbiter.Handle.Data;
        // The low four bits say which of the four contacts are in use; with none, the shapes don't
        // touch now.
        if ((contact.UsageMask & 15) == 0) return;
        if (Owner(arbiter.Body1, contact.Key.Key1) is not { } one || Owner(arbiter.Body2, contact.Key.Key2) is not { } other) return;
        if (!Hears(one, Contacts) && !Hears(other, Contacts)) return;
        // Takes the lowest contact in use: a mask of 6 gives Contact1. Contact3 needs no test,
        // since the mask isn't empty here.
        ref var first = ref (contact.UsageMask & 1) != 0 ? ref contact.Contact0 : ref (contact.UsageMask & 2) != 0 ? ref contact.Contact1
            : ref (contact.UsageMask & 4) != 0 ? ref contact.Contact2 : ref contact.Contact3;
        Note(one, other, Contacts, arbiter.Body1.Position + first.RelativePosition1, first.Normal);
    }

    static Collider? Owner(RigidBody body, ulong shape)
    {
        // A body can have several shapes, so the id in the contact's key tells which collider was
        // hit.
        foreach (var item in body.Shapes)
            if (item.ShapeId == shape) return ((Solid)item).Owner;
        return null;
    }

    static bool Hears(Collider item, Callbacks what) => item.Object.Hears(what) || item.Station.Mover is { } mover && mover.Hears(what);

    /// <summary>The normal is that of the first one's surface.</summary>
    void Note(Collider one, Collider other, Callbacks kind, Vector3 point, Vector3 normal)
    {
        ref var touch = ref CollectionsMarshal.GetValueRefOrAddDefault(touches, (one.Number, other.Number), out var known);
        if (touch.Step == step) return;                 // found from the other side
        touch = new(new(one, one.Station.Mover), new(other, other.Station.Mover), kind == Triggers, step);
        // The mask leaves one callback of the kind: Contacts for a known pair becomes ContactStay.
        Tell(touch, kind & (known ? Callbacks.ContactStay | Callbacks.TriggerStay : Callbacks.ContactBegin | Callbacks.TriggerBegin), point, normal);
    }

    /// <summary>Touches that were not found again are over.</summary>
    void Forget()
    {
        foreach (var (pair, touch) in touches)
            if (touch.Step != step) over.Add(pair);
        foreach (var pair in over)
        {
            // The end goes to the movers stored when the pair was last found, whatever moves the
            // colliders now.
            touches.Remove(pair, out var touch);
            Tell(touch, touch.Trigger ? Callbacks.TriggerEnd : Callbacks.ContactEnd, default, default);
        }
        over.Clear();
    }

    void Tell(Touch touch, Callbacks what, Vector3 point, Vector3 normal)
    {
        // Each side gets the normal that points towards itself, hence the opposite signs.
        news.Add(new(touch.One, what, new(touch.Other.Collider, point, -normal)));
        news.Add(new(touch.Other, what, new(touch.One.Collider, point, normal)));
    }
}
