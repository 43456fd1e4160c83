/*
 * Checks how Tallyho finds its services and turns a game's event names into the tokens of each
 * service. Most tests start a run with a few events in the settings and ask TallyhoUtility for
 * names and tokens; the last two look at the content itself, so that mistakes show before a game
 * is played.
 */
namespace QuillmoorGames.Tests;

public class TallyhoTests
{
    [Fact]
    public void Is_ready_when_all_services_have_answered_and_finds_the_first_of_a_kind()
    {
        Run.Start(configs: ("TallyhoConfig", """{ "AutoInitialize": true }"""));
        Assert.Equal((true, 6), (Tallyho.Instance.Ready, Tallyho.Services.Count));
        var first = Tallyho.Service<IFacebookAnalyticsService>()!;
        // A second service of the same kind is added, making seven, but the lookup keeps returning
        // the earlier one. Registering a service that is already there changes nothing.
        Tallyho.RegisterService(new NullFacebookAnalyticsService());
        Tallyho.RegisterService(first);
        Assert.Equal((first, 7), (Tallyho.Service<IFacebookAnalyticsService>(), Tallyho.Services.Count));
    }

    [Fact]
    public void Events_go_out_under_the_names_that_each_service_knows()
    {
        Run.Start(configs: ("TallyhoConfig", """{ "events": { "level12_start": { "token": "begin", "_adjustToken": "x1", "isConversionEvent": true, "ConversionValue": { "FineValue": 5, "_coarseValue": "High" } } } }"""));
        var name = TallyhoUtility.GetLevelEventName(12, "start");
        // Only the last part of a product's id is used: com.shop.coins gives iap_coins_refused.
        Assert.Equal(("begin", "x1", "iap_coins_refused"), (TallyhoUtility.GetToken<IFirebaseAnalyticsService>(name), TallyhoUtility.GetToken<IAdjustAnalyticsService>(name), TallyhoUtility.GetIapEventName("com.shop.coins", "refused")));
        Assert.True(TallyhoUtility.TryGetConversionValue(name, out var value));
        Assert.Equal("5;high;False", $"{value}");
        // A name without an entry is its own token, with a warning.
        Assert.Equal("adimpsx10", TallyhoUtility.GetToken<IFirebaseAnalyticsService>(TallyhoUtility.GetAdImpressionCountEventName(10)));
        Assert.Contains("WARNING Event adimpsx10 not found in Tallyho.Config.events. Returning adimpsx10.", Run.Heard("Tallyho"));
    }

    [Theory]
    [InlineData("level_restart:level_2", "again:level_2", "a1")]
    [InlineData("level_restart:level_3", "third", "")]
    [InlineData("DailyReward:Opened", "DailyReward:Opened", "DailyReward:Opened")]
    public void A_name_of_several_parts_is_known_by_its_first(string name, string firebase, string adjust)
    {
        Run.Start(configs: ("TallyhoConfig", """{ "events": { "level_restart": { "token": "again", "_adjustToken": "a1" }, "level_restart:level_3": "third" } }"""));
        // An entry for the full name wins; "third" has no Adjust token, hence the empty string.
        // Otherwise the part before the colon is looked up: Firebase keeps the rest,
        // "again:level_2", while Adjust gets the bare "a1".
        Assert.Equal((firebase, adjust), (TallyhoUtility.GetToken<IFirebaseAnalyticsService>(name), TallyhoUtility.GetToken<IAdjustAnalyticsService>(name)));
        // Asked for by two services, an unknown name is still noted once.
        Assert.Equal(firebase == name ? [name] : [], TallyhoUtility.UnknownEvents);
    }

    [Fact]
    public void The_content_check_finds_broken_events_and_numbers_without_one()
    {
        // Each threshold needs an event of its own: 30 has adimpsx30, while 70 has none and is
        // reported.
        Run.Start(configs: [("TallyhoConfig", """{ "events": { " shop": "shop", "adimpsx30": "many" } }"""), ("MarqueeConfig", """{ "AdImpressionCountEventThresholds": [30, 70] }""")]);
        var problems = string.Join('\n', Content.Check());
        Assert.Contains("TallyhoConfig.json:1:3: [ERROR] The item \" shop\" ends or starts with a space.", problems);
        Assert.Contains("\nadimpsx70", problems);
        Assert.DoesNotContain("\nadimpsx30", problems);
        // "Q" is no number format in .NET, so it would fail only when a level event is named.
        Run.Start(configs: ("TallyhoConfig", """{ "DefaultLevelEventFormatter": "Q" }"""));
        Assert.Contains(Content.Check(), problem => $"{problem}".Contains("TallyhoConfig"));
    }

    [Fact]
    public void The_games_own_events_are_complete()
    {
        Play.Real("Empty");
        // Compares in order and both ways, so adding an event means changing the settings and
        // EventNames alike. Its public fields must be constants: GetRawConstantValue throws on
        // others.
        Assert.Equal(Tallyho.Config!.events.Keys, typeof(EventNames).GetFields().Select(field => (string)field.GetRawConstantValue()!));
    }
}
