/*
 * Checks how events travel from a raise to the methods wired to them in scene text: named events
 * of a shared manager asset, delayed and held custom events, and typed event assets. A test starts
 * a small scene, lets frames pass so that its components come to life, raises something and
 * compares the lines the Diary components logged. Play.Heard hands over the lines since its last
 * call, so a comparison covers just the steps before it.
 */
using Brindle.Toolkit;
namespace Brindle.Tests;

public class EventTests
{
    static T Only<T>() where T : Component => Scenes.Only<T>()!;

    [Fact]
    public void Named_events_reach_all_who_listen()
    {
        Play.Start("""
            {
              "First": { "Diary": {}, "BWK_EventManagerListener": { "EventListeners": [
                { "EventName": "LevelStart", "NoneEvent": ["Diary.Note", "BWK_EventManagerListener.Enabled(false)"] },
                { "EventName": "LevelStart", "NoneEvent": "Diary.Note('too')", "FloatEvent": "Diary.Note" } ] } },
              "Second": { "Diary": {}, "BWK_EventManagerListener": { "EventManager": "EventManager", "EventListeners": [
                { "EventName": "LevelStart", "Parameters": "Float", "NoneEvent": "Diary.Note" }, { "EventName": "Unknown", "NoneEvent": "Diary.Note" } ] } },
              "Sender": { "BWK_EventTriggerParamater": { "EventName": "LevelStart", "EventManager": "EventManager" } },
            }
            """, files: ("assets/EventManager", """{ "BWK_EventManager": { "Events": ["LevelStart"] } }"""));
        Play.Frame(2);
        Assert.Empty(Play.Heard());
        var events = Assets.Get<BWK_EventManager>("EventManager")!;

        // The second entry of First is the one with a FloatEvent. Second is set to Float but wires
        // just a NoneEvent, so the number has nothing to call there.
        Only<BWK_EventTriggerParamater>().EventFire(1.5f);
        Assert.Equal(["First 1.5"], Play.Heard());

        // The first entry of First switches its own listener off, yet its second entry still runs
        // within the same raise.
        events.Events[0].TestEvent();                   // the second one awaits a number
        Assert.Equal(["First", "First too"], Play.Heard());
        // Without this First would stay deaf to the raises below.
        Scenes.Named("First")!.Get<BWK_EventManagerListener>()!.Enabled = true;

        events.TriggerEventNone("LevelStart");
        events.TriggerEventNone("Unknown");
        Assert.Equal(["Second", "First", "First too"], Play.Heard());        // the asset was there at once for the second one

        // First switched itself off again during the raise before, so Second alone is left.
        events.TriggerEventNone("LevelStart");
        Assert.Equal(["Second"], Play.Heard());
    }

    [Fact]
    public void Who_is_switched_off_by_an_event_hears_no_more_of_it_and_who_comes_does()
    {
        Play.Start("""
            {
              "First": { "BWK_EventManagerListener": { "EventListeners": { "EventName": "Alarm", "NoneEvent": ["@Second.Active(false)", "@Third.Active(true)"] } } },
              "Second": { "Diary": {}, "BWK_EventManagerListener": { "EventListeners": { "EventName": "Alarm", "NoneEvent": "Diary.Note" } } },
              "Third": { "active": false, "Diary": {}, "BWK_EventManagerListener": { "EventManager": "EventManager", "EventListeners": { "EventName": "Alarm", "NoneEvent": "Diary.Note" } } },
            }
            """, files: ("assets/EventManager", """{ "BWK_EventManager": { "Events": ["Alarm"] } }"""));
        Play.Frame(2);
        // First changes who listens in the middle of the raise: Second is off before its turn, and
        // Third, inactive until now, still gets this very Alarm.
        Assets.Get<BWK_EventManager>("EventManager")!.TriggerEventNone("Alarm");
        Assert.Equal(["Third"], Play.Heard());
    }

    /// <summary>
    /// Sixty frames make a second. Half a second is 30 frames in real time but 15 at double scale,
    /// and WaitFrames come on top: 15 + 5 = 20. The random range [1, 1] leaves no chance, so one
    /// second gives 30 + 5 = 35.
    /// </summary>
    [Theory]
    [InlineData("WaitForSecondRealtime", 0, 30)]        // at twice the pace of the clock
    [InlineData("WaitForSecond", 0, 15)]
    [InlineData("WaitForSecond", 5, 20)]
    [InlineData("WaitForFrames", 5, 5)]
    [InlineData("WaitForEndOfFrame", 0, 1)]
    [InlineData("RandomDelay", 5, 35)]
    public void A_delayed_event_comes_after_its_wait_with_its_value(string wait, int frames, int after)
    {
        Play.Start($$"""
            { "Bell": { "Diary": {}, "BWK_CustomEvent": { "EventType": "{{wait}}", "delay": 0.5, "WaitFrames": {{frames}}, "RandomDelayTime": [1, 1],
              "_EventParameterType": "Int", "OnInitializedInt": "Diary.Note", "OnInitialized": "Diary.Note('wrong')" } } }
            """);
        Play.Frame();
        Time.Scale = 2;
        Only<BWK_CustomEvent>().Raise(3);
        // Text that is no number arrives as 0 in an Int event. The untyped OnInitialized must stay
        // silent, or "Bell wrong" would show up.
        Only<BWK_CustomEvent>().Raise("no number");
        // One frame short of the wait nothing may be heard, so the next frame pins the exact
        // moment.
        Play.Frame(after - 1);
        Assert.Empty(Play.Heard());
        Play.Frame();
        Assert.Equal(["Bell 3", "Bell 0"], Play.Heard());
    }

    [Fact]
    public void Each_release_lets_one_waiting_event_go()
    {
        Play.Start("""{ "Bell": { "Diary": {}, "BWK_CustomEvent": { "EventType": "WaitUntil", "OnInitialized": "Diary.Note" } } }""");
        Play.Frame();
        var bell = Only<BWK_CustomEvent>();
        bell.Raise();
        bell.Raise();
        Play.Frame(5);
        Assert.Empty(Play.Heard());
        // Two raises are waiting and five frames pass, but a single Bell comes: the release is
        // used up by the first one.
        bell.SetWaitUntilFinish(true);
        Play.Frame(5);
        Assert.Equal(["Bell"], Play.Heard());

        // Going off and on drops the raise that still waits, so the release after it finds nothing
        // to let go.
        bell.Object.Active = false;
        bell.Object.Active = true;
        bell.SetWaitUntilFinish(true);
        Play.Frame(5);
        Assert.Empty(Play.Heard());
    }

    [Fact]
    public void Designers_wire_event_assets_shared_numbers_and_moments_of_life()
    {
        Play.Start("""
            {
              "Early": { "Diary": {}, "BWK_GameEventIntListener": { "Event": "Alarm", "Response": "Diary.Note" } },
              "Late": { "Diary": {}, "BWK_GameEventIntListener": { "Event": "Alarm", "Response": ["Diary.Note", "Active(false)"] } },
              "Score": { "text": "?", "BWKScoreUpdater": { "Score": "Coins", "Text2": "" } },
              "Life": {
                "BWK_AwakeEvent": "assets/Coins.IncreaseValue(5)",
                "BWK_StartEvent": ["assets/Alarm.Raise(7)", "@Score/BWKScoreUpdater.UpdateText"],
                "BWK_OnDisableEvent": "assets/Coins.DecreaseValue(20)",
                "BWK_CustomEventExpand": { "OnInitialized": ["assets/Alarm.Raise(8)", ["assets/Alarm.Raise(9)", "Active(false)"]] } } }
            """, files: [("assets/Alarm", """{ "BWK_GameEventInt": {} }"""), ("assets/Coins", """{ "BWKIntVariables": 3 }""")]);
        // Coins starts at 3 and gains 5 on awake, before the start event has the score written,
        // hence the 8. Late switches itself off while Alarm is being raised, and Early must hear
        // the 7 all the same.
        Play.Frame();
        Assert.Equal(["Late 7", "Early 7"], Play.Heard());
        Assert.Equal("8", Scenes.Only<Text>()!.Value);

        // The number picks an entry of OnInitialized. There are two, so 5 is out of range and does
        // nothing.
        Only<BWK_CustomEventExpand>().Raise(5);
        // Entry 1 raises 9, which Late no longer hears, and then switches Life off. That fires the
        // disable event: 8 - 20 = -12.
        Only<BWK_CustomEventExpand>().Raise(1);
        Play.Frame(2);
        Assert.Equal(["Early 9"], Play.Heard());
        Assert.Equal(-12, Assets.Get<BWKIntVariables>("Coins")!.Value);
    }
}
