/*
 * Answers rays and ball overlaps from the library's tree, which holds things and parts of bodies,
 * and from the plain lists for people and zones. Both questions settle waiting changes first, so
 * that the tree and the lists are up to date. A ray leaves its layers in a field, where the filter
 * made in the constructor reads them.
 */
using Jitter2.Collision;
using Jitter2.LinearMath;
namespace Brindle;

sealed partial class Simulation
{
    /// <summary>
    /// A distance of zero means that the ray began inside the shape, so that hit is passed over.
    /// </summary>
    static readonly DynamicTree.RayCastFilterPost outside = hit => hit.Lambda > 0;

    readonly DynamicTree.RayCastFilterPre wanted;       // made once, so that a ray allocates nothing
    readonly List<IDynamicTreeProxy> near = [];
    Layers asked;

    public Hit? Ray(Vector3 from, Vector3 way, float length, Layers layers)
    {
        Settle();
        asked = layers;
        Collider? struck = null;
        // The tree's hit shortens the length, so a person counts only when nearer than it.
        if (World.DynamicTree.RayCast(from, way, length, wanted, outside, out var proxy, out var normal, out var distance))
            (struck, length) = (((Solid)proxy!).Owner, distance);
        foreach (ref readonly var spot in Movers.All)
            if (Near(spot, from, way, length) && IsPerson(spot.Owner) && layers.Has(spot.Owner.Object.Layer) && spot.Owner.Meets(from, way, ref length, ref normal))
                struck = spot.Owner;
        return struck is null ? null : new Hit(struck, from + way * length, normal, length);
    }

    /// <summary>Whether a ray comes near the ball around a collider before that length.</summary>
    static bool Near(in Movers.Spot spot, Vector3 from, Vector3 way, float length)
    {
        var middle = spot.Middle - from;
        var along = Vector3.Dot(middle, way);
        // Holds only for a way of length one. A ball of reach 2 whose middle is 5 ahead and 1
        // aside gives 26 - 25 = 1, less than 4, so it is near once the length exceeds 3.
        return along > -spot.Reach && along - spot.Reach < length && middle.LengthSquared() - along * along < spot.Reach * spot.Reach;
    }

    static bool IsPerson(Collider item) => item.Station.Role == Role.Person;

    public List<Collider> Overlap(Vector3 centre, float radius, Layers layers)
    {
        Settle();
        var found = new List<Collider>();
        var ball = SupportPrimitives.CreateSphere(radius);
        near.Clear();
        World.DynamicTree.Query(near, new JBoundingBox(centre - new Vector3(radius), centre + new Vector3(radius)));
        foreach (var proxy in near) Look(((Solid)proxy).Owner);
        foreach (var item in Zones) Look(item);
        // Movers hold parts of bodies too, which the tree has already given; without this test
        // they would be found twice.
        foreach (var spot in Movers.All)
            if (IsPerson(spot.Owner)) Look(spot.Owner);
        found.Sort((one, other) => one.Number.CompareTo(other.Number));
        return found;

        void Look(Collider item)
        {
            // The cheap comparison of balls spares most of the exact test.
            if (layers.Has(item.Object.Layer) && Vector3.Distance(item.Middle, centre) < item.Reach + radius && item.Overlaps(centre, ball)) found.Add(item);
        }
    }
}
