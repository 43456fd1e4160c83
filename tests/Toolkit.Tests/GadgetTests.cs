/*
 * Runs the ready-made gadgets of the toolkit in small scenes: stock transfer, dragging and
 * snapping, touch spawning, coin and score effects, number animation, and the preloading and
 * download of templates. Each test describes its objects and templates as text, drives them by
 * frames, seconds or simulated mouse input, and then looks at positions, counters and the lines
 * written by Diary components. Drag is the shared path for mouse input. Expected values often rest
 * on the time that has passed, so changing a wait changes what has to come out.
 */
using Brindle.Toolkit;
namespace Brindle.Tests;

public class GadgetTests
{
    static T Only<T>() where T : Component => Scenes.Only<T>()!;

    /// <summary>Nothing is thrown that would find no room, also while something is in the air.</summary>
    [Fact]
    public void Things_go_from_pile_to_pile_while_somebody_stands_there()
    {
        Play.Start("""
            {
              "Shelf": { "Stocker": { "_StartStockNumber": 5, "_MaxStockLimit": "Shelf", "StockObjects": ["1", "2"] }, "children": { "1": { "StockChecker": {} }, "2": { "at": [0, 1, 0], "StockChecker": {} } } },
              "Porter": { "at": [4, 0, 0], "Stocker": { "StockerId": "Back", "_MaxStockLimit": "Back", "CurrentText": "" }, "text": "" },
              "Zone": { "Diary": {}, "StockerTransfer": {
                "_CurrentStocker": "@Shelf", "AutoTargetStockerFinder": true, "TargetStockerId": "Back", "TransferThisObject": "Crate", "LerpSpeed": "Flight", "InvokeRepeatTime": "Pause", "OneTransfer": "Diary.Note('one')", "NoStockMore": "Diary.Note('full')",
              } },
            }
            """, files: [("templates/Crate", "{}"), ("assets/Shelf", """{ "BWKIntVariables": { "Value": 9 } }"""), ("assets/Back", """{ "BWKIntVariables": { "Value": 2 } }"""),
                ("assets/Flight", """{ "BWKFloatVariables": { "Value": 1 } }"""), ("assets/Pause", """{ "BWKFloatVariables": { "Value": 0.4 } }""")]);
        Play.Frame(2);
        var (zone, porter) = (Only<StockerTransfer>(), Scenes.Named("Porter")!);
        // The target is not wired but looked up by its id "Back" on whoever enters, here Porter.
        zone.PlayerEnter(porter);
        Play.Frame(31);
        // The crate travels from x = 0 at the shelf towards the porter at x = 4 and is still on
        // its way.
        Assert.Equal(3, MathF.Round(Scenes.Named("Crate")!.Position.X));
        Play.Frame(65);
        // After 96 frames, or 1.6 seconds, a pause of 0.4 allows five tries: at 0, 0.4, 0.8, 1.2
        // and 1.6. Two send a crate and three are refused, as Back holds 2. The frames after
        // leaving must add no further try.
        zone.PlayerExit();
        Play.Frame(60);
        // Sorted, because the test fixes how often each line comes and not in which order.
        Assert.Equal(["Zone full", "Zone full", "Zone full", "Zone one", "Zone one"], Play.Heard().Order());
        Assert.Equal((3, 2, "2"), (zone._CurrentStocker!._CurrentStockNumber, zone._TargetStocker!._CurrentStockNumber, porter.Get<Text>()!.Value));
    }

    /// <summary>
    /// Presses at one canvas point and lets go at another. The frames after each step let the
    /// components see the move, the press and the release one after the other; without them the
    /// steps would fall together.
    /// </summary>
    static void Drag(Vector2 from, Vector2 to)
    {
        Input.MoveTo(from);
        Play.Frame(2);
        Input.Press(Key.MouseLeft);
        Play.Frame(2);
        Input.MoveTo(to);
        Play.Frame(2);
        Input.Release(Key.MouseLeft);
        Play.Frame(2);
    }

    [Fact]
    public void Dragged_things_snap_into_free_zones()
    {
        Play.Start("""
            {
              "Eye": { "tag": "MainCamera", "at": [0, 0, 10], "Camera": {} },
              "Fuse": { "collider": "box 1 1 1", "Diary": {}, "DragPicked": { "SnapPolicy": "Fuse", "SnappedCorrectArea": "Diary.Note('fits')", "SnappedWrongArea": "Diary.Note('wrong')", "SnappedAreaExit": "Diary.Note('out')" } },
              "Left": { "at": [-3, 0.5, 0], "DragSnapZone": { "SnapPolicy": "Fuse" } },
              "Right": { "at": [3, 0.5, 0], "DragSnapZone": { "SnapPolicy": "Bulb" } },
            }
            """);
        Play.Frame(2);
        var (fuse, eye) = (Only<DragPicked>(), Camera.Main!);
        // Turns a point of the world at z = 0 into the canvas point that Drag expects.
        Vector2 At(float x, float y = 0) => new(eye.ToCanvas(new(x, y, 0)).X, eye.ToCanvas(new(x, y, 0)).Y);

        // Dropped at y = 0 but found at y = 0.5: the fuse takes the place of the zone, not that of
        // the mouse.
        Drag(At(0), At(-3));
        Assert.Equal(new(-3, .5f, 0), fuse.Position);
        // Right has another policy, "Bulb", so the wrong event fires, yet the fuse snaps there all
        // the same.
        Drag(At(-3, .5f), At(3));
        Assert.Equal(new(3, .5f, 0), fuse.Position);
        // The fuse now sits at x = 3 and its box reaches half a unit to each side, so a press at 0
        // grabs nothing and logs nothing.
        Drag(At(0), At(1));                             // beside it
        // Let go far from both zones, the fuse stays where it was dropped and belongs to no zone.
        Drag(At(3, .5f), At(0));
        Assert.Equal((0, null), (MathF.Round(fuse.Position.X, 2), fuse.CurrentZone));
        Assert.Equal(["Fuse fits", "Fuse out", "Fuse wrong", "Fuse out"], Play.Heard());
    }

    [Fact]
    public void A_touch_brings_the_next_thing_and_a_short_one_is_a_tap()
    {
        Play.Start("""
            {
              "Eye": { "tag": "MainCamera", "Camera": {} },
              "Bag": { "Diary": {}, "SpawnerForDrag": { "Activate": true, "Objects": ["Coin", "Coin"], "ObjectFinished": "Diary.Note('empty')" },
                "TouchInput": { "TouchDownPoint": "SpawnerForDrag.CreateObject", "TouchFingerTabPoint": "Diary.Note('tap')", "TouchFingerSwipePoint": "Diary.Note('swipe')" } },
            }
            """, files: ("templates/Coin", """{ "DragPicked": {} }"""));
        Play.Frame(2);
        // A way of 5 still counts as a tap, while 200 below is a swipe.
        Drag(default, new(5, 0));
        // This press takes the second and last coin, so "empty" is logged on the press, ahead of
        // the swipe that is known only on release.
        Drag(default, new(200, 0));
        // Nothing is left to create: "empty" comes again and the number of coins stays at two.
        Drag(default, default);
        Assert.Equal(["Bag tap", "Bag empty", "Bag swipe", "Bag empty", "Bag tap"], Play.Heard());
        Assert.Equal([0, 3], Scenes.All<DragPicked>().Select(coin => MathF.Round(coin.Position.X)));
    }

    [Fact]
    public void What_is_collected_counts_at_once_and_runs_up()
    {
        Play.Start("""
            { "Screen": { "canvas": {}, "CollectSystem": { "ImagePrefab": "Coins", "StartPoint": "", "TargetPoint": "Score", "LevelScore": "Level", "TotalScore": "Total", "ScoreText": "Score" },
              "children": { "Score": { "text": "990" } } } }
            """, files: [("templates/Coins", """{ "Flight": {} }"""), ("assets/Level", """{ "BWKIntVariables": { "Value": 35 } }"""), ("assets/Total", """{ "BWKIntVariables": { "Value": 990 } }""")]);
        Play.Frame(2);
        var (collect, text) = (Only<CollectSystem>(), Scenes.Named("Score")!.Get<Text>()!);
        collect.MoveStartActivate();
        // The asset has the sum at once, 990 + 35 = 1025, while the text waits for the flight.
        Assert.Equal((1025, "990", 20), (collect.TotalScore.Value, text.Value, Only<Flight>().Count));
        Loop.Advance(1.5f);
        // Part of the way through, the text must lie between the old and the new score, which
        // shows that it counts up and does not jump.
        Assert.InRange(int.Parse(text.Value), 1000, 1015);
        Loop.Advance(3.5f);
        Assert.Equal("1025", text.Value);
        Assert.Empty(Scenes.All<Flight>());
    }

    /// <summary>They keep their pace while the game stands still, and a coin that has arrived can fly again.</summary>
    [Fact]
    public void Coins_fly_one_by_one_as_long_as_some_are_left()
    {
        Play.Start("""
            { "Screen": { "canvas": {}, "Diary": {}, "CoinCollectController": { "Image": "Coin", "TargetPoint": "Purse", "SpawnNumber": 3, "SpawnPoolNumber": 2, "PoolSpawnTime": 0, "CoinArrivePoint": "Diary.Note('coin')" },
              "children": { "Purse": { "at": [100, 0, 0] }, "Chest": { "at": [-100, 0, 0] } } } }
            """, files: ("templates/Coin", """{ "CoinMove": { "Easy": "Linear", "LerpTime": 0.5 } }"""));
        Play.Frame(3);
        // Three coins are asked for but the pool holds two, so the third can fly only if one that
        // has arrived is used again.
        Only<CoinCollectController>().SpawnWithNumber(Scenes.Named("Chest")!);
        Loop.Advance(.25f);
        // Half of the 0.5 seconds takes a linear flight from -100 to 100 to the middle, about 0.
        // The margin of 20 is worth 0.05 seconds, or three frames.
        Assert.InRange(Only<CoinMove>().Position.X, -20, 20);
        Loop.Advance(2);
        Assert.Equal(["Screen coin", "Screen coin", "Screen coin"], Play.Heard());
        Assert.Empty(Scenes.All<CoinMove>());
    }

    [Fact]
    public void Numbers_run_evenly_also_below_zero()
    {
        Play.Start("""{ "Screen": { "canvas": {}, "children": { "Score": { "text": "-100", "NumberAnimator": { "Text": "" } } } } }""");
        Play.Frame(2);
        var (number, shown) = (Only<NumberAnimator>(), new List<int>());
        number.UpdateValue(-200);
        for (var i = 0; i < 7; i++)
        {
            // Ticked by hand, so no frame adds time of its own. The first tick still shows the
            // start, five more go down by 20 each, and the seventh stays at the target instead of
            // running past it.
            number.Tick(.1f);
            shown.Add(number.Value);
        }
        Assert.Equal([-100, -120, -140, -160, -180, -200, -200], shown);
    }

    [Fact]
    public void A_folder_of_templates_is_read_ahead()
    {
        // Two of the three templates lie under "birds", so each is worth a half. If Cat counted
        // too, progress would go in thirds.
        Play.Start("""{ "Loader": { "Diary": {}, "AssetPreloader": { "preloadLabel": "birds", "ProgressEvent": "Diary.Note", "CompletionEvent": "Diary.Note('done')" } } }""",
            files: [("templates/birds/Gull", "{}"), ("templates/birds/Tern", "{}"), ("templates/Cat", "{}")]);
        Play.Frame(9);
        Assert.Equal(["Loader 0.5", "Loader 1", "Loader done"], Play.Heard().Where(line => line.StartsWith("Loader")));
    }

    /// <summary>A folder plays the server.</summary>
    [Fact]
    public void Templates_that_are_not_there_yet_are_downloaded()
    {
        var server = Play.Folder("server-of-test");
        foreach (var bird in (string[])["Gull", "Tern"])
        {
            // The server keeps a folder for each template, and inside it the path under which the
            // game looks the template up.
            Directory.CreateDirectory(Path.Combine(server, $"templates/{bird}/templates"));
            File.WriteAllText(Path.Combine(server, $"templates/{bird}/templates/{bird}.json"), "{}");
        }
        var downloads = Path.Combine(Play.Folder("saves"), "downloads");
        Directory.CreateDirectory(Path.Combine(downloads, "0.0.1/templates"));          // an earlier version's
        // The saves folder is passed so that the game finds the downloads prepared above.
        // Backslashes in the server path become slashes, as they would start an escape in JSON.
        Play.Start("""{ "Loader": { "Diary": {}, "AssetSpawner": { "OnLoadingCompleted": "Diary.Note" } } }""", Path.GetDirectoryName(downloads),
            ("game", $$"""{ "Server": { "Folder": "{{server.Replace('\\', '/')}}" } }"""));
        Play.Frame();
        Scenes.Only<AssetSpawner>()!.LoadAsset("Gull", isPersistent: false, parent: null);
        Scenes.Named("Loader")!.Active = false;         // it comes all the same
        AssetSpawner.LoadAssetStatic("Tern", false, null, made => Log.Say("made " + made.Name));
        Play.Frame(9);
        // Sorted, since either download may be done first.
        Assert.Equal(["Loader Gull", "made Tern"], Play.Heard().Order());
        // The 0.0.1 folder has to be gone: what remains is the one folder of the running version.
        Assert.Equal([App.Version], Directory.GetDirectories(downloads).Select(Path.GetFileName));
    }
}
