/*
 * Checks that a lesson shown during an alarm, and put aside by aiming, returns once in cover and
 * then no more.
 */
using Brindle.Game;
namespace Brindle.Tests;

public class LessonTests
{
    [Fact]
    public void One_that_nobody_has_time_for_comes_back_once()
    {
        var range = new Range(peace: false);
        GoBodyAndSuprise.TriggerAlarmStartedEvent();
        Range.Hub.OnboardPopup("Rifle", "It fires by itself.", Range.Screens.GunSprites[1]);
        // After the first aiming the view still exists and shows again in cover; after the second
        // it is gone.
        foreach (var left in (ReadOnlySpan<bool>)[true, false])
        {
            Play.Frame(60);
            Assert.Equal(1, Scenes.First<LessonView>()?.Group.Alpha);
            range.Aim();
            Play.Frame(60);
            Assert.Equal(left, Scenes.First<LessonView>() != null);
            range.Press(Key.MouseRight);
        }
    }
}
