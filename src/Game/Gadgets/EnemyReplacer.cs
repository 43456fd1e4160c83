namespace Brindle.Game;

/// <summary>Puts new people where old ones stand, in their poses and on their rounds.</summary>
public sealed class EnemyReplacer : Component
{
    const int Parts = 8;

    /// <summary>The first takes the place of the first, and so on.</summary>
    public SceneObject[] EnemyListOld = [], EnemyListNew = [];

    public void Replace()
    {
        foreach (var (old, fresh) in EnemyListOld.Zip(EnemyListNew))
        {
            (fresh.Position, fresh.Rotation) = (old.Position, old.Rotation);
            foreach (var (from, to) in old.Children.Zip(fresh.Children).Take(Parts)) (to.LocalPosition, to.Rotation) = (from.LocalPosition, from.Rotation);
            if (old.GetBelow<Patrol>() is { Enabled: true } && fresh.GetBelow<Patrol>(inactive: true) is { } rounds) rounds.Enabled = true;
        }
    }
}
