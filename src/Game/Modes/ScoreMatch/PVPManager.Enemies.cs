namespace Brindle.Game;

// Enemies to score with. Whoever falls is replaced; after every few of them comes a larger group, and nobody else until it is beaten.
public sealed partial class PVPManager
{
    /// <summary>An enemy of the match, and the cover that nobody else may take.</summary>
    sealed record Post(SceneObject Cover, SceneObject From)
    {
        public EnemyController? Enemy { get; set; }
    }

    public Template? EnemyPrefab;
    public List<EnemyCostumizer.ReadyEnemyCharacter> EnemyRandomCostumes = [];
    public int initialSpawnAmount = 3;

    /// <summary>After so many kills comes a group of so many.</summary>
    public int megaSpawnInterval = 3, megaSpawnAmount = 5;

    /// <summary>The covers that they run to, by how one stands there, and where they come from: each from the nearest.</summary>
    public List<SceneObject> Spawntransforms = [], LeftCovers = [], RightCovers = [], CrouchCovers = [];

    /// <summary>Seconds before the first of a group, and between two of them.</summary>
    public float initialSpawnDelay = 1, individualSpawnDelay = .1f;

    readonly List<Post> groupedEnemies = [];
    int killsToMegaSpawn, surplus;                      // surplus: those who fall without being replaced

    /// <summary>Tells how many come: there may be too few covers.</summary>
    int SetUpEnemySpawnGroup(int count)
    {
        var group = new List<Post>();
        for (var i = 0; i < count; i++)
            if (FindPost() is { } post) group.Add(post);
        Run(SpawnEnemies(group));
        return group.Count;
    }

    Post? FindPost()
    {
        var free = LeftCovers.Concat(RightCovers).Concat(CrouchCovers).Where(cover => !groupedEnemies.Exists(post => post.Cover == cover)).ToArray();
        if (free.Length == 0)
        {
            Log.Error("ADD MORE COVER POINTS");
            return null;
        }
        var cover = Chance.Pick(free);
        var found = new Post(cover, Spawntransforms.MinBy(from => Vector3.Distance(from.Position, cover.Position))!);
        groupedEnemies.Add(found);
        return found;
    }

    IEnumerator<Wait> SpawnEnemies(List<Post> group)
    {
        yield return initialSpawnDelay;
        foreach (var post in group)
        {
            if (!gameActive) yield break;
            Spawn(post);
            yield return individualSpawnDelay;
        }
    }

    void Spawn(Post post)
    {
        var item = EnemyPrefab!.Make(post.From.Position, post.From.Rotation);
        if (item.GetBelow<EnemyCostumizer>() is { } looks)
        {
            looks.readyEnemyCharacter = Chance.Pick(EnemyRandomCostumes);
            looks.ChangeCharacter();
        }
        item.GetBelow<AutoAssigner>()!.CoverPoint = post.Cover;
        var fight = item.GetBelow<GoPointAndShot>()!;
        (fight.LeftCover, fight.RightCover, fight.Crouch) = (LeftCovers.Contains(post.Cover), RightCovers.Contains(post.Cover), CrouchCovers.Contains(post.Cover));
        fight.Standing = !fight.Crouch;
        fight.Enabled = true;
        post.Enemy = item.GetBelow<EnemyController>()!;
        post.Enemy._health.Dead += () => EnemyKilled(post);
    }

    void EnemyKilled(Post post)
    {
        if (!groupedEnemies.Remove(post) || !gameActive) return;
        IncreasePlayerScore();
        Replace();
    }

    void Replace()
    {
        if (surplus > 0 && surplus <= groupedEnemies.Count)         // or nobody might be left
        {
            surplus--;
            return;
        }
        SetUpEnemySpawnGroup(1);
        if (++killsToMegaSpawn < megaSpawnInterval) return;
        killsToMegaSpawn = 0;
        surplus = SetUpEnemySpawnGroup(megaSpawnAmount);
    }

    /// <summary>One more, as long as the match goes on.</summary>
    public void EnemySpawnTimer()
    {
        if (gameActive) SetUpEnemySpawnGroup(1);
    }

    /// <summary>Those who have yet to appear come all the same.</summary>
    public void DestroySpawnedEnemies()
    {
        foreach (var post in groupedEnemies.FindAll(post => post.Enemy != null))
        {
            groupedEnemies.Remove(post);
            post.Enemy!.Vanish();
        }
    }

    /// <summary>It is over, and a last stray shot doesn't change that.</summary>
    void HoldFire()
    {
        if (pvpEndState != PVPEndState.Lose) Player._health.HealthAi = Player._health.Max;
        foreach (var post in groupedEnemies)
            if (post.Enemy != null) post.Enemy.Get<GoPointAndShot>()!.Enabled = false;
    }
}
