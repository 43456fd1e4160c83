/*
 * Keeps a group of dummies up while the match runs. A group enters groupedTargetDummies when it is
 * chosen, before it rises, and a dummy leaves the list when either side scores with it. Whoever
 * empties the list calls for the next group.
 */
namespace Brindle.Game;

// Instead of enemies, figures that rise in groups and fall when they are hit.
public sealed partial class PVPManager
{
    public bool useTargetDummy;
    public List<PVPTargetDummy> targetDummies = [];

    /// <summary>How many rise at once.</summary>
    public int targetDummySpawnCount = 3;

    readonly List<PVPTargetDummy> groupedTargetDummies = [];

    void SetUpTargetDummies()
    {
        LayDummiesDown();
        SetUpTargetDummyGroups();
    }

    /// <summary>A group more, as long as the match goes on.</summary>
    public void TargetDummySpawnTimer()
    {
        if (gameActive) SetUpTargetDummyGroups();
    }

    void SetUpTargetDummyGroups()
    {
        // Leaves out those already chosen; with fewer free than targetDummySpawnCount, the group
        // is just smaller.
        var free = targetDummies.Except(groupedTargetDummies).ToArray();
        Chance.Source.Shuffle(free);
        var group = free.Take(targetDummySpawnCount).ToArray();
        groupedTargetDummies.AddRange(group);
        Run(RaiseDummies(group));
    }

    IEnumerator<Wait> RaiseDummies(PVPTargetDummy[] group)
    {
        yield return initialSpawnDelay;
        foreach (var dummy in group)
        {
            // Asked before each one, since the match may end during the waits.
            if (!gameActive) yield break;
            dummy.Rise();
            yield return individualSpawnDelay;
        }
    }

    public void TargetDummyKilled(PVPTargetDummy dummy)
    {
        // Only the first to take it off the list scores: one that the opponent has felled gives no
        // point here.
        if (!groupedTargetDummies.Remove(dummy)) return;
        Player._TotalKills++;
        IncreasePlayerScore();
        if (groupedTargetDummies.Count == 0 && gameActive) SetUpTargetDummyGroups();
    }

    void LayDummiesDown()
    {
        foreach (var dummy in targetDummies)
            if (!dummy.fell) dummy.Fall();
    }
}
