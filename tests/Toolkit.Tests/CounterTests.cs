/*
 * Checks that locked buttons and counts outlast a restart. Begin starts the game on the same saves
 * folder, so calling it again within a test is the restart; the component must be taken from it
 * anew, as the old one belongs to the ended run. Loop.Advance takes seconds, and the clock begins
 * at the same morning with each Begin.
 */
using Brindle.Toolkit;
namespace Brindle.Tests;

public class CounterTests
{
    /// <summary>
    /// The test framework makes a new instance for each test, so each one begins with an empty
    /// folder.
    /// </summary>
    readonly string saves = Play.Folder("saves-of-counters");

    T Begin<T>(string scene) where T : Component
    {
        Play.Start(scene, saves);
        Play.Frame();
        return Scenes.Only<T>()!;
    }

    /// <summary>Each press begins the time anew.</summary>
    [Fact]
    public void A_button_is_locked_after_some_presses_until_its_time_is_over()
    {
        const string scene = """{ "Gift": { "button": {}, "text": "", "TimerDay": { "TimerKey": "Gift", "hours": 25, "lockAfter": 2, "targetButton": "", "buttonText": "" } } }""";
        var timer = Begin<TimerDay>(scene);
        timer.StartTimer();
        Loop.Advance(3600);
        // One of 25 hours is gone, which leaves exactly a day, and one press of two does not lock.
        Assert.Equal((true, "1d 00:00:00"), (timer.targetButton.Interactable, timer.buttonText!.Value));
        timer.StartTimer();
        Loop.Advance(3600);
        Assert.False(timer.targetButton.Interactable);

        timer = Begin<TimerDay>(scene);                 // the test's clock starts again
        Assert.False(timer.targetButton.Interactable);
        // The second press came an hour after the morning, so its 25 hours end 26 hours after it;
        // 27 go past that.
        Loop.Advance(27 * 3600);
        Assert.True(timer.targetButton.Interactable);
        // The count of presses began anew with the unlocking, so this one is the first of two.
        timer.StartTimer();
        Assert.True(timer.targetButton.Interactable);
    }

    /// <summary>Whoever gives something for that gives it once.</summary>
    [Fact]
    public void A_button_tells_only_that_it_is_locked_or_that_its_time_is_over()
    {
        const string scene = """{ "Gift": { "Diary": {}, "button": {}, "TimerDay": { "hours": 1, "lockAfter": 2, "targetButton": "", "DisableButtonEvent": "Diary.Note('locked')", "EnableButtonEvent": "Diary.Note('open')" } } }""";
        var timer = Begin<TimerDay>(scene);
        timer.StartTimer();
        Assert.Empty(Play.Heard());
        timer.StartTimer();
        // The time runs out while the object is off; the opening must be told once it is on again.
        timer.Object.Active = false;
        Loop.Advance(3700);
        timer.Object.Active = true;
        Play.Frame();
        Assert.Equal(["Gift locked", "Gift open"], Play.Heard());
    }

    [Fact]
    public void Counts_go_on_after_a_restart()
    {
        const string scene = """
            { "Keys": { "Diary": {}, "button": {}, "BWK_Counter": { "CounterKey": "Keys", "maxCounter": 3, "Buttons": "", "onCounterCompleted": "Diary.Note('all')" },
              "BWK_LevelCounter": { "_UniqName": "Offer", "_StartLevel": 5, "_IntervalRepeat": 3, "_OnLevelUp": "Diary.Note('third')" } } }
            """;
        var counter = Begin<BWK_Counter>(scene);
        counter.IncreaseCounter();
        // Levels 3 and 4 lie before the start at 5. Levels 5 and 6 count, and 7, after the
        // restart, is the third.
        for (var level = 3; level < 7; level++) Count(level);
        counter = Begin<BWK_Counter>(scene);
        Count(7);
        // With the saved one these make four, yet the count stops at 3 and completion is told
        // once.
        for (var i = 0; i < 3; i++) counter.IncreaseCounter();
        Assert.Equal(["Keys third", "Keys all"], Play.Heard());
        Assert.Equal((3, false), (counter.currentCounter, counter.Buttons[0].Interactable));
        counter.DeleteSaveFile();
        Assert.Equal((0, true), (counter.currentCounter, counter.Buttons[0].Interactable));

        // Reads counter when called, so after the restart it reaches the new scene's component.
        void Count(int level)
        {
            var levels = counter.Get<BWK_LevelCounter>()!;
            levels.GetLevelNumber(level);
            levels.StartLevelCounter();
        }
    }

    /// <summary>Years ahead or nonsense: the player waits one whole time at most.</summary>
    [Theory]
    [InlineData("4611686018427387903", 3601)]
    [InlineData("3000000000000000000", 3601)]
    [InlineData("yesterday", 1)]
    public void A_wrong_clock_locks_no_button_for_ever(string saved, int seconds)
    {
        const string scene = """{ "Gift": { "button": {}, "TimerDay": { "TimerKey": "Gift", "hours": 1, "targetButton": "" } } }""";
        // The first start opens this test's saves, so that the wrong value is stored there for the
        // second to read.
        Begin<TimerDay>(scene);
        Preferences.SetText("Gift", saved);
        var timer = Begin<TimerDay>(scene);
        Loop.Advance(seconds);
        Assert.Equal((true, true), (timer.targetButton.Interactable, timer.NotActive));
    }
}
