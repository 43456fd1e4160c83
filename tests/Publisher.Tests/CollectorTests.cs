/*
 * Checks that analytics events are kept until the player has agreed and until a post has
 * succeeded. The test replaces Web.Fetch and Web.Post before the game starts, sends one event
 * before the consent and one after it, and lets the first post fail. SamplePrompt stands for the
 * consent dialog, and the test presses its Yes.
 */
using System.Text.Json;
namespace QuillmoorGames.Tests;

public sealed class SamplePrompt : ConsentPromptViewBase
{
    public override void Initialize() { }

    public void Yes()
    {
        // The answer is set before the dismissal is told, so whoever waits for the dismissal finds
        // it in place.
        DataUsageConsentManager.SetUserConsent(UserResponse.Yes);
        NotifyPromptDismissed();
    }
}

public class CollectorTests
{
    [Fact]
    public void Events_wait_for_the_players_yes_and_for_the_network()
    {
        var (posts, works) = (new List<JsonElement[]>(), false);
        Web.Fetch = _ => Task.FromResult("""{ "is_request_in_eea_or_unknown": true }""");
        // A failed post is noted in posts too, since the list is filled before the outcome is
        // decided. The lambda reads works at each call, so the test can switch it later.
        Web.Post = (address, key, body) =>
        {
            Assert.Equal(("https://collector.example/events", "secret"), (address, key));
            posts.Add(JsonSerializer.Deserialize<JsonElement[]>(body)!);
            return works ? Task.CompletedTask : Task.FromException(new HttpRequestException("gone"));
        };
        Run.Network = Reachability.LocalNetwork;
        Play.Start("{}", null, [.. Run.Consent, ("templates/ask", """{ "SamplePrompt": {} }"""),
            ("assets/Config/DataUsageConsentConfig", """{ "DataUsageConsentConfig": { "AutoInitialize": true, "DefaultPopupTemplate": "ask" } }"""),
            ("assets/Config/TallyhoConfig", """{ "TallyhoConfig": { "AutoInitialize": true } }"""),
            ("assets/Config/CollectorConfig", """{ "CollectorConfig": { "Address": "https://collector.example/events", "Key": "secret", "Pace": 5 } }""")]);
        Play.Frame(2);
        var service = Tallyho.Service<IGameAnalyticsService>()!;
        service.SendProgressionEvent(ProgressionStatus.Start, "level_3", 250);
        Loop.Advance(30);
        Assert.Empty(posts);                            // nobody has been asked yet

        Scenes.Only<SamplePrompt>()!.Yes();
        service.SendDesignEvent("shop", new Dictionary<string, object> { ["slot"] = 2 });
        // With a pace of 5 seconds there is room for one attempt, which fails with both events in
        // it.
        Loop.Advance(6);
        works = true;
        Loop.Advance(20);
        // The second attempt carries the same two events. Nothing follows in the rest of the 20
        // seconds, so what has arrived isn't sent again.
        Assert.Equal([2, 2], posts.Select(list => list.Length));
        var (level, shop) = (posts[1][0], posts[1][1]);
        Assert.Equal(("Start", "level_3", 250, "shop", 2), (level.GetProperty("status").GetString(), level.GetProperty("progression")[0].GetString(), level.GetProperty("score").GetInt32(),
            shop.GetProperty("event").GetString(), shop.GetProperty("fields").GetProperty("slot").GetInt32()));
    }
}
