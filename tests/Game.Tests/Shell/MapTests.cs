/*
 * Plays the real game and checks the map of levels: what its points show, what a click on them
 * does, and which extra levels hang on it. A test begins with Start, which runs the game for five
 * seconds, and then either plays on or calls ShowLevel to tell the hub of a level that wasn't
 * reached by playing. Results are read back through the views of the points, mostly by Seen, or
 * from the hub's level number and the current scene. The hub is a single shared instance, so the
 * order of calls matters: saved stars and unlocks are written before the map is shown anew.
 */
using Brindle.Game;
using static Brindle.Tests.Play;
namespace Brindle.Tests;

public class MapTests
{
    static GManager Hub => GManager.instance;
    static MapController Map => Hub._mapController;

    /// <summary>Each point as the player sees it: "done **", "5 Harbor Master" for the next level, "later".</summary>
    static string Seen => string.Join(", ", Map.Points.Where(point => point.Active).Select(Describe));

    /// <summary>
    /// The first mark that fits decides: the present level wins over done, done over locked, and a
    /// point with none of these is "open".
    /// </summary>
    static string Describe(SceneObject item)
    {
        var point = item.Get<MapPointView>()!;
        // A visible row without a lit star still gives the space, so "done " means finished with
        // zero stars saved and "done" means that no row is shown.
        var won = point.StarsRow.Active ? " " + new string('*', point.Stars.Count(star => star.Active)) : "";
        if (point.Here.Active) return $"{point.Number.Value} {point.Title.Value}{won}";
        return (point.Done.Active ? "done" : point.Lock.Active ? "later" : "open") + won;
    }

    static void Start()
    {
        Real();
        Loop.Advance(5);
    }

    static void ShowLevel(int number, string scene)
    {
        Hub.SC_CurrentRealIndex(number);
        Hub.SC_CurrentLevelInfo(scene, 0);
        // Five places make a map and two maps take turns. Level 7 gives place 6 % 5 + 1 = 2 on map
        // 6 / 5 % 2 + 1 = 2, and level 11 is back at place 1 on map 1.
        Map.SetMapVisible(null, (number - 1) % 5 + 1, (number - 1) / 5 % 2 + 1, Color.White, "Next");
    }

    /// <summary>
    /// The point after the present one is "open" where the present level already has saved stars,
    /// as levels 1 and 3 do here. Levels 5 and 7 have none, so what follows 7 is "later".
    /// </summary>
    [Theory]
    [InlineData(1, "Harbour1", "1 Next ***, open, later, later, later")]
    [InlineData(3, "Harbour3", "done ***, done , 3 Next *, open, later")]           // the third was skipped or played before
    [InlineData(5, "Harbour5", "done ***, done , done *, done, 5 Next")]
    [InlineData(7, "Rooftops2", "done **, 7 Next, later, later, later")]
    public void It_shows_the_way_so_far_its_stars_and_what_comes_next(int number, string scene, string seen)
    {
        Start();
        // Level 6 is saved as "Chapter:2 Level: 1". Level 4 gets no entry at all, unlike level 2
        // with its zero, and levels beyond the present one are left out.
        foreach (var (level, stars) in new[] { (1, 3), (2, 0), (3, 1), (6, 2) })
            if (level <= number) Preferences.SetInt($"Chapter:{(level - 1) / 5 + 1} Level: {(level - 1) % 5 + 1}", stars);
        ShowLevel(number, scene);
        Loop.Advance(3);
        Assert.Equal(seen, Seen);
        // The first line ends at the present place, so level 7 gives it two points, while the
        // second runs through all five.
        Assert.Equal((number - 1) % 5 + 1, Map._uiLineRenderer01.Points.Count);
        Assert.Equal(5, Map._uiLineRenderer02.Points.Count);
    }

    /// <summary>By its point on the map, or where that isn't in view.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Who_plays_a_mission_again_can_go_on_to_the_next_one(bool byMap)
    {
        Start();
        var next = Hub._uiManager.NextMissionButton!;
        Assert.False(next.Active);
        // Points count from zero, so this is level 2. Level 1 isn't won yet, and the click must
        // leave the player there.
        Click(Map.Points[1].Get<MapPointView>()!.Button);
        Loop.Advance(4);
        Assert.Equal(1, Hub.SC_GlobalLevelIndex);
        // The stars are set by hand instead of winning the level. After the reload the same click,
        // or the button, has to lead on.
        Hub.GetLevelStar = 2;
        Hub.SC_ReloadSameLevel();
        Loop.Advance(6);
        Click(byMap ? Map.Points[1].Get<MapPointView>()!.Button : next.Get<Button>()!);
        Loop.Advance(4);
        Assert.Equal((2, "Harbour2"), (Hub.SC_GlobalLevelIndex, Scenes.Current.Name));
    }

    /// <summary>Each point of a map is a level of the story, so whatever is played between them must not count.</summary>
    [Fact]
    public void The_maps_fit_in_every_round()
    {
        Start();
        var story = Assets.Get<BWK_SceneChangerChapterTypes>("ChapterTypes")!.ChapterTypes;
        string[] Of(string type) => [.. story.Single(one => one.ChapterTypeName == type).Chapters.SelectMany(chapter => chapter.scenes).Select(scene => scene.SceneName)];
        string[] expected = [.. Of("Tutorial"), .. Of("Normal"), .. Of("Normal")];
        var levels = new List<string>();
        // The cap of 40 lets a story that goes astray end in a failed comparison instead of an
        // endless loop. A chase uses up a turn but adds no entry.
        for (var played = 0; played < 40 && levels.Count < expected.Length; played++)      // there are chases among them
        {
            if (!Hub.isOnExtraLevel) levels.Add($"{Hub.SC_GlobalLevelIndex} {Scenes.Current.Name}");
            Scenes.Only<BWK_SceneChanger>()!.LoadNextLevel();
            Loop.Advance(4);
        }
        Assert.Equal(expected.Select((level, index) => $"{index + 1} {level}"), levels);
    }

    /// <summary>Also where the story begins anew on the way.</summary>
    [Theory, InlineData(3, "Harbour3"), InlineData(11, "Harbour6"), InlineData(12, "Harbour2")]
    public void Its_points_have_the_icons_of_their_missions(int number, string scene)
    {
        Start();
        ShowLevel(number, scene);
        Loop.Advance(3);
        // Levels 3, 11 and 12 all lie on the first map. Its first place belongs to Harbour6 once
        // the story has come round, and a level without mission info is expected to have the
        // default icon.
        string[] levels = [number < 6 ? "" : "Harbour6", "Harbour2", "Harbour3", "Harbour4", "Harbour5"];
        Assert.Equal(levels.Select(level => Hub.FindMissionInfo(ChapterTypeNames.Normal, level)?.MissionIcon ?? Hub.missionInfoData.DefaultMissionIcon), Map.Points.Select(point => point.Get<MapPointView>()!.Icon.Sprite));
    }

    [Fact]
    public void Whoever_looks_away_or_hurries_on_finds_the_whole_map()
    {
        Start();
        ShowLevel(2, "Harbour2");
        Frame(10);
        // The second call comes ten frames after the first, and then the start screen is hidden
        // and shown again. Neither may leave points or line half drawn.
        ShowLevel(3, "Harbour3");
        Frame(10);
        Hub._uiManager.StartScreen.Active = false;
        Frame(10);
        Hub._uiManager.StartScreen.Active = true;
        Loop.Advance(3);
        Assert.Equal("done, done, 3 Next, later, later", Seen);
        Assert.Equal(5, Map._uiLineRenderer02.Points.Count);
    }

    /// <summary>
    /// The place counts from zero while level 3 is the present one: place 1 is level 2, and place 4
    /// is level 5, which is 5 - 3 = 2 wins away.
    /// </summary>
    [Theory]
    [InlineData(1, "This one is done. The way leads on"), InlineData(2, "You are here"), InlineData(3, "Win this mission to open the next one"), InlineData(4, "Win 2 missions to get there")]
    public void Every_level_on_it_says_why_it_cant_be_chosen(int place, string answer)
    {
        Start();
        ShowLevel(3, "Harbour3");
        Loop.Advance(3);
        Click(Map.Points[place].Get<MapPointView>()!.Button);
        Assert.Contains(Hub._uiManager.UnderLoadingScreenPoint.GetAllBelow<Text>(), text => text.Value == answer);
    }

    [Fact]
    public void Special_operations_are_played_from_the_map_and_lead_back_to_the_story()
    {
        Start();
        var point = Map.ExtraPoints[0].Get<UIAssigner>()!;
        Click(new ExtraPoint(point).Button);
        Assert.False(Map.SpecialOpsMenuRoot.Object.Active);

        Preferences.SetInt("SpecialOpsUnlocked", 1);
        Map.SetUpSpecialOps(point);
        // The second call must not add its rewards to those of the first, or the counts below
        // would be six instead of three.
        Map.SetUpSpecialOps(point);                     // as the hub does when a weapon is too weak
        Frame();
        Assert.Equal([3, 3, 3], Map.SpecialOpsMenuRoot.Rewards.Select(pay => pay.Children.Count));
        Click(new ExtraPoint(point).Button);
        Click(Map.SpecialOpsMenuRoot.Start[1]);
        Loop.Advance(4);
        Assert.Equal("B-R-Level01", Scenes.Current.Name);
        Press(Key.Enter);
        Assert.True(Hub.IsLevelStarted);

        Hub.ReturnHomeFromSettings();
        Loop.Advance(4);
        Assert.Equal(("Harbour1", 1), (Scenes.Current.Name, Hub.SC_GlobalLevelIndex));
    }

    /// <summary>They open with the news of one level, which never comes to a player who is past it when a table is changed.</summary>
    [Theory, InlineData(0, false), InlineData(1, true)]
    public void Special_operations_are_open_to_who_is_past_their_level(int levels, bool open)
    {
        Start();
        // The unlock entry isn't written here, so the level alone decides. At the unlock level
        // itself the menu stays shut, and one level later it opens.
        ShowLevel(Hub.SpecialOpsUnlockLevel + levels, "Harbour4");
        Frame(2);
        Click(new ExtraPoint(Map.ExtraPoints[0].Get<UIAssigner>()!).Button);
        Assert.Equal(open, Map.SpecialOpsMenuRoot.Object.Active);
    }

    [Theory, InlineData(3, "Harbour3", null), InlineData(7, "Rooftops2", "CoastRoad"), InlineData(11, "Harbour6", "OpenWater")]
    public void A_map_leads_back_to_the_chase_that_led_there(int level, string scene, string? chase)
    {
        Start();
        Hub.SC_CurrentRealIndex(level);
        Hub.SC_CurrentLevelInfo(scene, 0);
        // The place is 2 in each case. The chase depends on level and map: 7 lies on the second
        // map, and 11 on the first again, which has no chase in the first round.
        Map.SetMapVisible(null, 2, level is > 5 and < 11 ? 2 : 1, Color.White, "Next");
        Frame(2);
        Assert.Equal(chase != null, Map.ExtraPoints[1].Active);
        if (chase == null) return;
        Click(new ExtraPoint(Map.ExtraPoints[1].Get<UIAssigner>()!).Button);
        Loop.Advance(4);
        Assert.Equal(chase, Scenes.Current.Name);
    }
}
