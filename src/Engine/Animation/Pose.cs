/*
 * Holds one spot for each thing moved, in a fixed order that masks follow bit by bit; poses
 * combined with each other need the same count.
 */
namespace Brindle;

/// <summary>All that clips move, at one moment.</summary>
sealed class Pose
{
    readonly Spot[] spots;

    public Pose(int count)
    {
        spots = new Spot[count];
        Clear();
    }

    /// <summary>
    /// A default Spot would have size and alpha 0, and so be hidden.
    /// </summary>
    public void Clear() => spots.AsSpan().Fill(new() { Turn = Quaternion.Identity, Size = 1, Alpha = 1 });

    public ref Spot this[int i] => ref spots[i];

    public void Take(Pose other) => other.spots.CopyTo(spots, 0);

    /// <summary>
    /// Mask 5 changes spots 0 and 2; -1 has all bits set.
    /// </summary>
    public void Mix(Pose other, float weight, int mask = -1)
    {
        for (var i = 0; i < spots.Length; i++)
            if ((mask >> i & 1) != 0) spots[i] = Spot.Mix(spots[i], other.spots[i], weight);
    }

    public void Add(Pose other, float weight, int mask)
    {
        for (var i = 0; i < spots.Length; i++)
            if ((mask >> i & 1) != 0) spots[i].Add(other.spots[i], weight);
    }
}
