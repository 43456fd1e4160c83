using System.Runtime.InteropServices;
namespace Brindle;

/// <summary>Colliders that something moves. The balls around them lie side by side, since they are looked through often.</summary>
sealed class Movers
{
    internal readonly record struct Spot(Collider Owner, Vector3 Middle, float Reach);

    readonly List<Spot> spots = [];

    public ReadOnlySpan<Spot> All => CollectionsMarshal.AsSpan(spots);

    public void Add(Collider item)
    {
        item.Spot = spots.Count;
        spots.Add(new(item, item.Middle, item.Reach));
    }

    public void Update(Collider item)
    {
        if (item.Spot >= 0) spots[item.Spot] = new(item, item.Middle, item.Reach);
    }

    public void Remove(Collider item)
    {
        if (item.Spot < 0) return;
        spots[item.Spot] = spots[^1];
        spots[item.Spot].Owner.Spot = item.Spot;
        spots.RemoveAt(spots.Count - 1);
        item.Spot = -1;
    }
}
