/*
 * Checks what the player is told during a level: the lines of the operator in his radio box, and
 * the short news about stars and hits. StartLevel replaces the mission's lines and then starts the
 * level, after which the tests advance the clock and compare Box with what should be heard by
 * then. The delays in the lines and the steps of the clock belong together, so changing one means
 * reckoning the other anew.
 */
using Brindle.Game;
using static Brindle.Tests.Play;
namespace Brindle.Tests;

public class RadioTests
{
    static GManager Hub => GManager.instance;
    /// <summary>
    /// Inactive boxes are found too, so null means that the box is gone and not merely hidden.
    /// </summary>
    static Text? Box => Hub._uiManager._GameplaySpawnPoint.GetBelow<Typewriter>(inactive: true)?.Get<Text>();

    static void StartLevel(params StoryTextData[] lines)
    {
        Real();
        Loop.Advance(4);
        // The lines must be in place before Enter starts the level. Called without lines, the
        // operator stays silent.
        Hub.currentLevelMissionInfo!.StoryTexts = [.. lines];
        Press(Key.Enter);
    }

    [Fact]
    public void The_operator_says_line_after_line_and_is_gone()
    {
        // The checks fall at 0.8, 1.8, 3.8 and 5.8 seconds: the dots, the first line, the second
        // after its predecessor's delay of 2, and nothing after a further delay of 1.
        StartLevel(new() { Text = "One", DelayTime = 2 }, new() { Text = "Two", DelayTime = 1 });
        Loop.Advance(.8);
        Assert.Equal("…", Box!.Value);                   // the box is noticed first
        Loop.Advance(1);
        Assert.Equal("One", Box.Value);
        Loop.Advance(2);
        Assert.Equal("Two", Box.Value);
        Loop.Advance(2);
        Assert.Null(Box);
    }

    [Fact]
    public void News_take_the_place_of_what_he_was_saying_also_while_the_box_goes()
    {
        // Two hundred letters and a long delay make sure that he is still busy when the news
        // comes.
        StartLevel(new StoryTextData { Text = new('a', 200), DelayTime = 9 });
        Loop.Advance(2);
        Hub.SendOperatorMessage("Watch the roof");
        Loop.Advance(1);
        Assert.Equal("Watch the roof", Box!.Value);
        Loop.Advance(1.5);                              // it shrinks
        Hub.SendOperatorMessage("Down!");
        Loop.Advance(1);
        // The full scale shows that the shrinking was called off and the box didn't just change
        // its text.
        Assert.Equal(("Down!", Vector3.One), (Box.Value, Box.Object.Parent!.LocalScale));
    }

    [Fact]
    public void Praise_does_not_hide_what_matters_more()
    {
        StartLevel();
        Hub._comboManager.LostAStar();
        Hub._comboManager.EnemyShot();
        Assert.StartsWith("Too slow", News());
        // After 2.6 seconds the warning has had its time, and the same praise may now take its
        // place.
        Loop.Advance(2.6);
        Hub._comboManager.EnemyShot();
        Assert.DoesNotContain("Too slow", News());

        static string News() => Hub._uiManager.HeadShotSpawnPoint.GetAllBelow<Text>().Last().Value;
    }

    [Theory, InlineData(1280), InlineData(1707), InlineData(960)]
    public void Through_a_scope_nothing_that_is_told_lies_on_the_lens(int width)
    {
        Canvas.Size = new(width, Canvas.Height);
        Real(level: "Rooftops3");
        var gamer = new Gamer { Stays = true };
        // The gamer plays until he looks through the scope, since the layout beside the lens
        // applies there.
        for (; GManager.Current is not { HasPlayer: true, _playerManager: { IsZoomedIn: true, LooksThroughScope: true } }; Frame()) gamer.Act();
        Hub.SendOperatorMessage("The one with the white outline is ours. Keep them off him!");
        Loop.Advance(1);
        Hub._comboManager.LostAStar();
        Loop.Advance(.5);
        foreach (var told in (SceneObject[])[Scenes.Only<RadioView>()!.Box, Hub._uiManager.NewsBesideLens.GetBelow<ScreenAssigner>()!.NormalMessage!])
        {
            var (middle, half) = (new Vector2(told.Position.X, told.Position.Y), told.Get<Place>()!.Room / 2);
            // Clamping the centre of the screen into the box gives the box's nearest point. With
            // middle (300, 0) and half (100, 50) that is (200, 0), 200 away. A box that covers the
            // centre gives 0 and fails.
            Assert.True(Vector2.Clamp(default, middle - half, middle + half).Length() > ScopeView.Lens, told.Name);
        }
        // The size is shared by all tests, so it is set back.
        Canvas.Size = new(1280, Canvas.Height);
    }

    [Fact]
    public void What_he_said_in_a_level_that_was_left_is_not_heard_in_the_next()
    {
        StartLevel(new() { Text = "Old", DelayTime = 9 }, new() { Text = "Older" });
        Loop.Advance(2);
        Hub.ReturnHomeFromSettings();
        Loop.Advance(4);
        Assert.Null(Box);
        Hub.currentLevelMissionInfo!.StoryTexts = [new() { Text = "New", DelayTime = 20 }];
        Press(Key.Enter);
        Loop.Advance(.8);
        Assert.Equal("…", Box!.Value);
        // By now the 9 seconds of "Old" would be over and "Older" would follow, if anything of the
        // level before were still running.
        Loop.Advance(10);
        Assert.Equal("New", Box.Value);
    }
}
