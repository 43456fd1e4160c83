/*
 * Tests the changer that decides which level comes next, on a small story of scenes named by
 * single letters. Begin starts a game with that story and returns its changer, Next asks for the
 * following level, and Place waits for the load and gives letter and number, such as "A2". The
 * story runs T, A, B, C and then from A again, while the number goes on rising. Tests about
 * quitting give Begin a folder of saves, quit the loop and begin again with the same folder, which
 * must bring the player back to the right level.
 */
using Brindle.Game;
namespace Brindle.Tests;

public class SequencerTests
{
    /// <summary>
    /// The tests vary this table by replacing pieces of its text. A piece that no longer matches,
    /// if only by a space, replaces nothing and raises no error, so changes here must be carried
    /// over to those calls. The chapters of "Extra" neither save nor raise the number.
    /// </summary>
    const string Levels = """
        { "BWK_SceneChangerChapterTypes": { "ChapterTypes": [
            { "ChapterTypeName": "Normal", "Chapters": [{ "chapterName": "One", "scenes": ["A", "B"] }, { "chapterName": "Two", "scenes": ["C"] }] },
            { "ChapterTypeName": "Tutorial", "Chapters": [{ "chapterName": "First", "scenes": ["T"] }] },
            { "ChapterTypeName": "Extra", "Chapters": [
                { "chapterName": "Range", "scenes": ["X", "Y"], "dontSave": true, "increaseGloablIndex": false, "playUntillCompleted": false },
                { "chapterName": "Lottery", "scenes": ["L", "M", "N"], "dontSave": true, "increaseGloablIndex": false, "playUntillCompleted": false, "selecetRandomLevel": true, "levelsToPlayInARow": 3 }] }] } }
        """;

    /// <summary>
    /// The story begins with chapter "First" although "Normal" stands first in the table.
    /// InAnotherOrder inserts its list of tables in front of that entry.
    /// </summary>
    const string Start = """{ "S": { "BWK_SceneChanger": { "ChapterTypesData": "Levels", "FirstChapterName": "First", "loadingScreen": false } } }""";

    static BWK_SceneChanger Begin(string? saves = null, params string[] missing) => Begin(Levels, saves, missing);

    static BWK_SceneChanger Begin(string levels, string? saves, string[] missing)
    {
        // Each letter gets an empty scene, except those named as missing, which the table still
        // lists but which can't be loaded.
        Play.Start(Start, saves, [("assets/Levels", levels), .. "ABCTXYLMN".Select(name => name.ToString()).Except(missing).Select(name => ($"scenes/{name}", "{}"))]);
        Play.Frame(2);
        var changer = Scenes.Only<BWK_SceneChanger>()!;
        // The changer has to outlive the scene it starts in, as the tests go on using it through
        // each load.
        changer.Object.Keep();
        return changer;
    }

    /// <summary>Lets loads arrive, and tells where the player is: the scene, and the number of its level.</summary>
    static string Place(BWK_SceneChanger changer)
    {
        Play.Frame(10);
        // What the changer believes and what is really loaded must agree before the place is
        // reported.
        Assert.Equal(changer.CurrentScene.SceneName, Scenes.Current.Name);
        return $"{changer.CurrentScene.SceneName}{changer.GlobalLevelIndex}";
    }

    static string Next(BWK_SceneChanger changer)
    {
        changer.LoadNextLevel();
        return Place(changer);
    }

    [Fact]
    public void Levels_follow_one_another_from_the_tutorial_on_and_begin_again_after_the_last()
    {
        var changer = Begin();
        var chapters = new List<string>();
        changer.OnChapterStart += chapters.Add;
        changer.CurrentChapterInfo += (type, chapter, index, count) => chapters.Add($"{type}/{chapter} {index} {count}");
        Assert.Equal(["T1", "A2", "B3", "C4", "A5"], Enumerable.Range(0, 5).Select(_ => Next(changer)));
        // The start of a chapter is told once, so B adds no "One" of its own. The info comes with
        // each level and holds the chapter's index and its count of levels: "Two" is index 1 with
        // 1 level.
        Assert.Equal(["First", "Tutorial/First 0 1", "One", "Normal/One 0 2", "Normal/One 0 2", "Two", "Normal/Two 1 1", "One", "Normal/One 0 2"], chapters);
    }

    [Theory]
    [InlineData(0)]                                     // right after the request
    [InlineData(1)]
    [InlineData(10)]                                    // when the level is there
    public void Quitting_at_any_moment_goes_on_at_the_level_that_was_chosen(int frames)
    {
        var saves = Play.Folder($"saves-of-sequencer-{frames}");
        var changer = Begin(saves);
        Next(changer);
        Next(changer);
        changer.LoadNextLevel();
        // The win arrives after B was asked for. If it were counted for B, the next run would
        // begin at C.
        changer.OnPlayerWin();                          // of the one before, whose last enemy has fallen behind the curtain
        Play.Frame(frames);
        Loop.Quit();
        changer = Begin(saves);
        Assert.Equal("B3", Next(changer));
        Assert.Equal("C4", Next(changer));
    }

    /// <summary>Whoever asks twice, plays a level again, goes to the range or quits at any moment: he is always at the level after the last that he has won or left.</summary>
    [Fact]
    public void No_level_is_skipped_or_comes_twice() => Whim.Try(10, whim =>
    {
        const string order = "TABC";
        var saves = Play.Folder("saves-of-sequencer");
        // These are the test's own reckoning, kept apart from the changer: the number the player
        // should be at, and whether that level has been won.
        var (changer, place, won) = (Begin(saves), 1, false);
        changer.LoadNextLevel();
        for (var i = 0; i < 40; i++)
        {
            whim.Do(("next", Leave), ("next", Leave), ("next twice", () => { Leave(); changer.LoadNextLevel(); }), ("win", Win), ("win", Win), ("again", Again), ("range", GoToRange), ("quit", Quit), ("quit", Quit));
            Play.Frame(whim.Pick([0, 1, 3, 20]));
            // While a load is under way, or in the range, there is no story level to compare.
            if (changer.NextScene != null || !order.Contains(changer.CurrentScene)) continue;
            // After the tutorial three levels take turns: place 2 gives index 1, A; place 3 gives
            // B; place 4 gives index 0, C; and place 5 is A again.
            var level = place == 1 ? 'T' : "CAB"[(place - 1) % 3];
            Assert.Equal($"{level}{place}", $"{changer.CurrentScene.SceneName}{changer.GlobalLevelIndex}");
        }

        bool InStory() => changer.NextScene == null && order.Contains(changer.CurrentScene);
        void Leave()
        {
            // This has to be asked before the load, which ends the stay in the story. Asking again
            // during a load, or leaving the range, doesn't move the place.
            if (InStory()) (place, won) = (place + 1, false);
            changer.LoadNextLevel();
        }
        void Win()
        {
            // A win in the range, or one that comes during a load, doesn't count for the story.
            won |= InStory();
            changer.OnPlayerWin();
        }
        void Again() => changer.LoadSameScene();
        void GoToRange()
        {
            // The range is entered from place 2 on, so the tutorial isn't left this way.
            if (InStory() && place > 1) changer.ForceChangeLevelByChapterName("Range");
        }
        void Quit()
        {
            Loop.Quit();
            // A won level is behind the player even if he quits before going on, while one that
            // wasn't won is played again.
            if (won) place++;
            won = false;
            changer = Begin(saves);
            changer.LoadNextLevel();
            Play.Frame(10);
        }
    });

    [Fact]
    public void Extra_levels_lead_back_to_where_the_player_was()
    {
        var changer = Begin();
        Next(changer);
        Next(changer);
        changer.ForceChangeLevelByChapterName("Range");
        // The extra level shows the number of the story level it was entered from, and the way
        // back leads to that level and not past it.
        Assert.Equal("X2", Place(changer));
        Assert.Equal("A2", Next(changer));
        // The index counts from zero, so 1 is Y.
        changer.ForceChangeLevelByChapterNameWithRandomIndex("Range", 1);
        Assert.Equal("Y2", Place(changer));
        Assert.Equal("A2", Next(changer));
        changer.ChangeSceneByName("X");
        // A scene asked for by name brings its own chapter with it, else the way back would be
        // lost.
        Assert.Equal(("X2", "Range"), (Place(changer), changer.CurrentChapter.chapterName));
        Assert.Equal("A2", Next(changer));
        Assert.Equal("B3", Next(changer));
    }

    /// <summary>As the coast road between harbour and city. It counts for nothing, also if the player quits in it.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_level_between_two_chapters_moves_nobodys_place(bool quits)
    {
        // Chapter "One" now leads on to "Range", which is cut down to X and loses its "dontSave".
        // X still doesn't raise the number for what follows, so it is X4 and then C4.
        var levels = Levels.Replace("""["A", "B"]""", """["A", "B"], "NextForcedChapter": "Range" """).Replace("""["X", "Y"], "dontSave": true""", """["X"]""");
        var saves = Play.Folder($"saves-of-interlude-{quits}");
        var changer = Begin(levels, saves, []);
        Assert.Equal(["T1", "A2", "B3", "X4"], Enumerable.Range(0, 4).Select(_ => Next(changer)));
        if (quits)
        {
            Loop.Quit();
            changer = Begin(levels, saves, []);
            // The quit falls in X, which is played again because it hadn't been won.
            Assert.Equal("X4", Next(changer));
        }
        Assert.Equal("C4", Next(changer));
        changer.ForceChangeLevelByChapterName("Range");
        Assert.Equal("X4", Place(changer));             // once more, from the map
        Assert.Equal("C4", Next(changer));
        Assert.Equal("A5", Next(changer));
    }

    /// <summary>As by a double click.</summary>
    [Fact]
    public void Whoever_asks_again_before_the_level_is_there_skips_none()
    {
        var changer = Begin();
        Next(changer);
        Next(changer);
        // The three requests come without a frame between them, so the later two find the first
        // still loading and must change nothing.
        changer.LoadNextLevel();
        changer.LoadNextLevel();
        changer.LoadSameScene();
        Assert.Equal("B3", Place(changer));
        Assert.Equal("C4", Next(changer));
    }

    [Fact]
    public void Forgotten_progress_does_not_come_back_by_a_level_that_was_won_last()
    {
        var saves = Play.Folder("saves-of-forgetting");
        var changer = Begin(saves);
        Next(changer);
        Next(changer);
        // The win is still waiting to be counted when the save is deleted, and quitting must not
        // write it back.
        changer.OnPlayerWin();
        changer.DeleteSave();
        Loop.Quit();
        // The story is back at its first level, though with number 2 and not with the 1 of a first
        // run.
        Assert.Equal("T2", Next(Begin(saves)));
    }

    [Fact]
    public void A_random_chapter_plays_different_levels_in_a_row()
    {
        var changer = Begin();
        Next(changer);
        changer.ForceChangeLevelByChapterName("Lottery");
        // A set drops repeated places, so a level drawn twice would leave fewer than three. The
        // order is left to chance, hence the sorting, and the number stays 1 throughout.
        var played = new HashSet<string> { Place(changer), Next(changer), Next(changer) };
        Assert.Equal(["L1", "M1", "N1"], played.Order());
    }

    /// <summary>Its levels that weren't played yet belong to no other chapter.</summary>
    [Fact]
    public void A_random_chapter_can_be_left_for_another_one()
    {
        // "Range" draws at random too, two in a row. Of "Lottery" one level is played and two are
        // left over, and these must not turn up in "Range".
        var changer = Begin(Levels.Replace("""["X", "Y"],""", """["X", "Y"], "selecetRandomLevel": true, "levelsToPlayInARow": 2,"""), null, []);
        Next(changer);
        changer.ForceChangeLevelByChapterName("Lottery");
        Place(changer);
        changer.ForceChangeLevelByChapterName("Range");
        Assert.Equal(["X1", "Y1"], new[] { Place(changer), Next(changer) }.Order());
    }

    [Fact]
    public void A_chapter_with_too_few_levels_to_draw_holds_nobody_up()
    {
        // Four different levels can't be drawn from three. The chapter isn't entered then, the
        // player stays at A, and the story goes on with B.
        var changer = Begin(Levels.Replace("InARow\": 3", "InARow\": 4"), null, []);
        Next(changer);
        Next(changer);
        changer.ForceChangeLevelByChapterName("Lottery");
        Assert.Equal(["A2", "B3"], [Place(changer), Next(changer)]);
    }

    [Fact]
    public void Remote_settings_that_come_late_change_nothing_for_the_player()
    {
        var changer = Begin();
        Next(changer);
        Next(changer);
        // The story has a single table here, and an index beyond it must leave the current order
        // as it is.
        changer.SetupABTest(3);
        Assert.Equal("B3", Next(changer));
    }

    /// <summary>He leaves the game on the page of a win, or before it, and another order of levels has come meanwhile.</summary>
    [Theory, InlineData(1, true, "C3 B4"), InlineData(2, true, "C4 A5"), InlineData(2, false, "C3 B4")]
    public void In_another_order_no_level_comes_twice(int played, bool won, string then)
    {
        Assert.Equal(then, InAnotherOrder(Levels, "C", played, won));
    }

    /// <summary>Another level ends it there.</summary>
    [Fact]
    public void In_another_order_a_chapter_that_is_won_ends_all_the_same() =>
        Assert.Equal("X4 C4", InAnotherOrder(Levels.Replace("""["A", "B"]""", """["A", "B"], "NextForcedChapter": "Range" """), "A", played: 2, won: true));

    /// <summary>B changes places with another one. Tells what comes next.</summary>
    static string InAnotherOrder(string levels, string other, int played, bool won)
    {
        var saves = Play.Folder("saves-of-orders");
        BWK_SceneChanger Begin()
        {
            // The question mark holds the place of B during the exchange, or both letters would
            // end up the same. With C as the other one, A, B and C become A, C and B.
            Play.Start(Start.Replace("\"FirstC", "\"AllPossibleChapterTypes\": [\"Levels\", \"Other\"], \"FirstC"), saves,
                [("assets/Levels", levels), ("assets/Other", levels.Replace("\"B\"", "\"?\"").Replace($"\"{other}\"", "\"B\"").Replace("\"?\"", $"\"{other}\"")), .. "ABCTXYLMN".Select(name => ($"scenes/{name}", "{}"))]);
            Play.Frame(2);
            Scenes.Only<BWK_SceneChanger>()!.Object.Keep();
            return Scenes.Only<BWK_SceneChanger>()!;
        }
        var changer = Begin();
        // The tutorial is played as well, so 2 stands for T, A and B.
        for (var level = 0; level <= played; level++) Next(changer);
        // Index 1 chooses "Other". The choice is made after the levels were played and shows in
        // the run that begins after the quit.
        changer.SetupABTest(1);
        if (won) changer.OnPlayerWin();
        Loop.Quit();
        changer = Begin();
        return $"{Next(changer)} {Next(changer)}";
    }

    [Fact]
    public void A_level_that_is_missing_is_told_and_leaves_the_player_where_he_was()
    {
        var changer = Begin(null, "B");
        Next(changer);
        Next(changer);
        // Reading the messages here discards the earlier ones, so that the error found below comes
        // from this load.
        Play.Heard();
        changer.LoadNextLevel();
        Assert.StartsWith("A", Place(changer));
        Assert.Contains("ERROR Scene Changer Cant Load The Scene: B", Play.Heard());
        // The missing level keeps its number 3, so C is still the fourth.
        Assert.Equal("C4", Next(changer));
    }

    /// <summary>Nothing is there yet that he could stay in.</summary>
    [Fact]
    public void A_run_that_begins_before_a_missing_level_has_another_one()
    {
        var saves = Play.Folder("saves-of-missing");
        var changer = Begin(saves, "B");
        Next(changer);
        Next(changer);
        // A is won, so the new run would have to begin with B. As that can't be loaded, the player
        // gets A again instead of an empty game.
        changer.OnPlayerWin();
        Loop.Quit();
        Assert.StartsWith("A", Next(Begin(saves, "B")));
    }

    [Fact]
    public void Back_from_an_extra_level_the_story_goes_on_where_it_was()
    {
        var changer = Begin();
        Assert.Equal(["T1", "A2", "B3"], Enumerable.Range(0, 3).Select(_ => Next(changer)));
        changer.ForceChangeLevelByChapterName("Range");
        Place(changer);
        changer.LoadPreviousLevel();
        // Going back from X must lead to B, the level it was entered from, and the story must then
        // not offer B a second time.
        Assert.Equal("B3", Place(changer));
        Assert.Equal("C4", Next(changer));
    }

    /// <summary>Also over a level that has no number of its own. Only the last step can be taken back.</summary>
    [Fact]
    public void Back_in_the_level_before_the_story_goes_on_from_there()
    {
        var levels = Levels.Replace("""["A", "B"]""", """["A", "B"], "NextForcedChapter": "Range" """).Replace("""["X", "Y"], "dontSave": true""", """["X"]""");
        var saves = Play.Folder("saves-of-returning");
        var changer = Begin(levels, saves, []);
        Assert.Equal(["T1", "A2", "B3", "X4"], Enumerable.Range(0, 4).Select(_ => Next(changer)));
        changer.LoadPreviousLevel();
        Assert.Equal("B3", Place(changer));
        // The step back was used up by the first call, so the second leaves the player at B and
        // doesn't lead on to A.
        changer.LoadPreviousLevel();
        Assert.Equal("B3", Place(changer));
        Assert.Equal(["X4", "C4"], Enumerable.Range(0, 2).Select(_ => Next(changer)));
        changer.LoadPreviousLevel();
        // The quit follows the request without a frame between them. The step back from C to X has
        // to be saved by then, since the new run begins with X.
        Loop.Quit();
        changer = Begin(levels, saves, []);
        Assert.Equal(["X4", "C4"], Enumerable.Range(0, 2).Select(_ => Next(changer)));
    }

    /// <summary>A folder plays the server.</summary>
    [Theory, InlineData("Far", "Far"), InlineData("Lost", "A")]
    public void Levels_that_are_not_there_are_downloaded_or_done_without(string level, string ends)
    {
        var server = Play.Folder("server-of-test");
        Directory.CreateDirectory(Path.Combine(server, "scenes/Far/scenes"));
        // The padding makes the file 50,000 characters long, which at 50 kilobytes a second takes
        // long enough for the player to be seen waiting.
        File.WriteAllText(Path.Combine(server, "scenes/Far/scenes/Far.json"), """{ "Here": { "name": "Here" } }""".PadRight(50_000));
        // The new chapter stands between "One" and "Two", and its level is neither among the
        // game's own scenes nor, in the case of "Lost", on the server.
        var levels = Levels.Replace("""{ "chapterName": "Two",""", $$"""{ "chapterName": "Away", "loadByAddress": true, "scenes": ["{{level}}"] }, { "chapterName": "Two",""");
        Play.Start(Start, Play.Folder("saves-of-test"),
            ("assets/Levels", levels), ("scenes/A", "{}"), ("scenes/T", "{}"), ("game", $$"""{ "Server": { "Folder": "{{server.Replace('\\', '/')}}", "KilobytesPerSecond": 50 } }"""));
        Play.Frame(2);
        var changer = Scenes.Only<BWK_SceneChanger>()!;
        changer.Object.Keep();
        changer.LoadNextLevel();
        Play.Frame(200);
        changer.ForceChangeLevelByChapterName("One");
        Play.Frame(200);
        Play.Heard();
        changer.ForceChangeLevelByChapterName("Away");
        Play.Frame(60);
        // During the download the player stays in A. For "Lost" this check is passed over, as A is
        // where that case ends anyway.
        if (level == ends) Assert.Equal("A", Scenes.Current.Name);             // it takes a second
        Play.Frame(240);
        Assert.Equal((ends, ends), (Scenes.Current.Name, changer.CurrentScene.SceneName));
    }
}
