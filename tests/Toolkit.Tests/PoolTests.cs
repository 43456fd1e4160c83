/*
 * Checks when a pooled copy is free, when the pool may grow, and what becomes of copies that were
 * hung on other objects. Start loads the scene and gets the pooler through its manager asset, and
 * Take gets a copy and switches it on. That switch matters: a copy counts as taken only while it
 * is active, so asking the pool without it reserves nothing.
 */
using Brindle.Toolkit;
namespace Brindle.Tests;

public class PoolTests
{
    /// <summary>
    /// Two templates are both called Spark but lie in different folders. effects/Spark has no
    /// PoolExpand and so ends at two copies.
    /// </summary>
    const string Scene = """
        {
          "Pool": { "BWK_ObjectPooler": { "PoolerManagerCenter": "Pool", "itemsToPool": [
            { "objectToPool": "effects/Spark", "amountToPool": 2 },
            { "objectToPool": "effects/Hole", "amountToPool": 2, "PoolExpand": true } ] } },
          "Guest": { "BWK_AddItemToPooler": { "Items": [{ "objectToPool": "props/Spark", "PoolExpand": true }] } },
          "Wall": {}
        }
        """;

    static BWK_ObjectPooler Start()
    {
        // scenes/Next is the same scene again, so loading it brings a second pooler with the same
        // manager asset.
        Play.Start(Scene, files: [("assets/Pool", """{ "BWK_PoolerManagerCenter": {} }"""),
            ("templates/effects/Spark", "{}"), ("templates/effects/Hole", "{}"), ("templates/props/Spark", "{}"), ("scenes/Next", Scene)]);
        Play.Frame(2);
        return Assets.Get<BWK_PoolerManagerCenter>("Pool")!.Pooler!;
    }

    static SceneObject? Take(BWK_ObjectPooler pool, string template)
    {
        var copy = pool.GetPooledObject(Template.Find(template));
        if (copy != null) copy.Active = true;
        return copy;
    }

    [Fact]
    public void A_copy_is_free_again_when_it_is_switched_off()
    {
        var pool = Start();
        var one = Take(pool, "effects/Spark")!;
        var other = Take(pool, "effects/Spark")!;
        Assert.NotSame(one, other);
        Assert.Null(Take(pool, "effects/Spark"));
        one.Active = false;
        Assert.Same(one, Take(pool, "effects/Spark"));
        Assert.NotSame(one, Take(pool, "props/Spark"));         // of the same name, yet another template
        Assert.Null(pool.GetPooledObject(null));
    }

    [Fact]
    public void Copies_that_went_with_what_they_were_put_on_are_made_anew()
    {
        var pool = Start();
        for (var i = 0; i < 50; i++)
        {
            var wall = new SceneObject("Wall");
            // Three holes a round are more than the two prepared, and all go down with the wall.
            // The pool must grow and also replace copies that no longer exist.
            for (var holes = 0; holes < 3; holes++) Take(pool, "effects/Hole")!.Parent = wall;
            wall.DestroyNow();
        }
        Assert.NotNull(Take(pool, "effects/Hole"));
    }

    [Fact]
    public void Copies_on_something_that_is_switched_off_can_be_had_again()
    {
        var pool = Start();
        var wall = new SceneObject("Wall");
        for (var i = 0; i < 2; i++) Take(pool, "effects/Spark")!.Parent = wall;
        wall.Active = false;
        Assert.False(pool.GetPooledObject(Template.Find("effects/Spark"))!.ActiveInScene);      // whoever gets it puts it in place first
        // The wall stays off, so the copy can be active in the scene only if it no longer hangs on
        // it.
        Assert.True(Take(pool, "effects/Spark")!.ActiveInScene);
    }

    [Fact]
    public void The_pooler_outlives_its_scene_and_takes_back_what_it_gave()
    {
        var pool = Start();
        var spark = Take(pool, "effects/Spark")!;
        spark.Parent = Scenes.Named("Wall");
        // Has to come before the load, as Wall goes with the old scene and would take the spark
        // along.
        pool.GetParentObjectChildOnMe();
        Scenes.Load("Next");
        Play.Frame(2);
        // Inactive ones are searched too, so that a second pooler that was merely switched off
        // would be noticed.
        Assert.Same(pool, Assert.Single(Scenes.All<BWK_ObjectPooler>(inactive: true)));
        Assert.Same(pool, Assets.Get<BWK_PoolerManagerCenter>("Pool")!.Pooler);
        Assert.Same(spark, Take(pool, "effects/Spark"));
    }
}
