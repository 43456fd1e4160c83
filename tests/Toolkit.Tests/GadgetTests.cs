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
              "Shelf": { "Stocker": { "_StartStockNumber": 5, "_MaxStockLimit": "Shelf", "StockObjects": ["1", "2"] }, "children": { "1": {}, "2": { "at": [0, 1, 0] } } },
              "Porter": { "at": [4, 0, 0], "Stocker": { "StockerId": "Back", "_MaxStockLimit": "Back", "CurrentText": "" }, "text": "" },
              "Zone": { "Diary": {}, "StockerTransfer": {
                "_CurrentStocker": "@Shelf", "TargetStockerId": "Back", "TransferThisObject": "Crate", "LerpSpeed": "Flight", "InvokeRepeatTime": "Pause", "OneTransfer": "Diary.Note('one')", "NoStockMore": "Diary.Note('full')",
              } },
            }
            """, files: [("templates/Crate", "{}"), ("assets/Shelf", """{ "BWKIntVariables": { "Value": 9 } }"""), ("assets/Back", """{ "BWKIntVariables": { "Value": 2 } }"""),
                ("assets/Flight", """{ "BWKFloatVariables": { "Value": 1 } }"""), ("assets/Pause", """{ "BWKFloatVariables": { "Value": 0.4 } }""")]);
        Play.Frame(2);
        var (zone, porter) = (Only<StockerTransfer>(), Scenes.Named("Porter")!);
        zone.PlayerEnter(porter);
        Play.Frame(31);
        Assert.Equal(2, MathF.Round(Scenes.Named("Crate")!.Position.X));
        Play.Frame(65);
        zone.PlayerExit();
        Play.Frame(60);
        Assert.Equal(["Zone full", "Zone full", "Zone one", "Zone one"], Play.Heard().Order());
        Assert.Equal((3, 2, "2"), (zone._CurrentStocker!._CurrentStockNumber, zone._TargetStocker!._CurrentStockNumber, porter.Get<Text>()!.Value));
    }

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
        Vector2 At(float x, float y = 0) => new(eye.ToCanvas(new(x, y, 0)).X, eye.ToCanvas(new(x, y, 0)).Y);

        Drag(At(0), At(-3));
        Assert.Equal(new(-3, .5f, 0), fuse.Position);
        Drag(At(-3, .5f), At(3));
        Assert.Equal(new(3, .5f, 0), fuse.Position);
        Drag(At(0), At(1));                             // beside it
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
              "Bag": { "Diary": {}, "SpawnerForDrag": { "Objects": ["Coin", "Coin"], "ObjectFinished": "Diary.Note('empty')" },
                "TouchInput": { "TouchDownPoint": "SpawnerForDrag.CreateObject", "TouchFingerTabPoint": "Diary.Note('tap')", "TouchFingerSwipePoint": "Diary.Note('swipe')" } },
            }
            """, files: ("templates/Coin", """{ "DragPicked": {} }"""));
        Play.Frame(2);
        Drag(default, new(5, 0));
        Drag(default, new(200, 0));
        Drag(default, default);
        Assert.Equal(["Bag tap", "Bag empty", "Bag swipe", "Bag tap"], Play.Heard());
        Assert.Equal([0, 3], Scenes.All<DragPicked>().Select(coin => MathF.Round(coin.Position.X)));
    }

    [Fact]
    public void What_is_collected_counts_at_once_and_is_seen_when_it_arrives()
    {
        Play.Start("""
            { "Screen": { "canvas": {}, "CollectSystem": { "ImagePrefab": "Coins", "TargetPoint": "Score", "TotalScore": "Total", "ScoreText": "Score" },
              "children": { "Score": { "text": "990", "NumberAnimator": { "Text": "" } } } } }
            """, files: [("templates/Coins", """{ "Flight": {} }"""), ("assets/Total", """{ "BWKIntVariables": { "Value": 990 } }""")]);
        Play.Frame(2);
        var collect = Only<CollectSystem>();
        collect.SpawnInPointFromUI(collect.Object, 35);
        var text = Scenes.Named("Score")!.Get<Text>()!;
        Assert.Equal((1025, "990", 20), (collect.TotalScore!.Value, text.Value, Only<Flight>().Count));
        Loop.Advance(5);
        Assert.Equal("1,025", text.Value);
        Assert.Empty(Scenes.All<Flight>());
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
            number.Tick(.1f);
            shown.Add(number.Value);
        }
        Assert.Equal([-100, -120, -140, -160, -180, -200, -200], shown);
    }

    [Fact]
    public void A_folder_of_templates_is_read_ahead()
    {
        Play.Start("""{ "Loader": { "Diary": {}, "AssetPreloader": { "preloadLabel": "birds", "ProgressEvent": "Diary.Note", "CompletionEvent": "Diary.Note('done')" } } }""",
            files: [("templates/birds/Gull", "{}"), ("templates/birds/Tern", "{}"), ("templates/Cat", "{}")]);
        Play.Frame(9);
        Assert.Equal(["Loader 0.5", "Loader 1", "Loader done"], Play.Heard());
    }
}
