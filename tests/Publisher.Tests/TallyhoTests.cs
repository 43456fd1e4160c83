using System.Reflection;
namespace QuillmoorGames.Tests;

public class TallyhoTests
{
    [Fact]
    public void Is_ready_when_all_services_have_answered_and_finds_the_first_of_a_kind()
    {
        Run.Start(configs: ("TallyhoConfig", """{ "AutoInitialize": true }"""));
        Assert.Equal((true, 6), (Tallyho.Instance.Ready, Tallyho.Services.Count));
        var first = Tallyho.Service<IFacebookAnalyticsService>()!;
        Tallyho.RegisterService(new NullFacebookAnalyticsService());
        Tallyho.RegisterService(first);
        Assert.Equal((first, 7), (Tallyho.Service<IFacebookAnalyticsService>(), Tallyho.Services.Count));
    }

    [Fact]
    public void Events_go_out_under_the_names_that_each_service_knows()
    {
        Run.Start(configs: ("TallyhoConfig", """{ "events": { "level12_start": { "token": "begin", "_adjustToken": "x1", "isConversionEvent": true, "ConversionValue": { "FineValue": 5, "_coarseValue": "High" } } } }"""));
        var name = TallyhoUtility.GetLevelEventName(12, "start");
        Assert.Equal(("begin", "x1", "iap_coins_refused"), (TallyhoUtility.GetToken<IFirebaseAnalyticsService>(name), TallyhoUtility.GetToken<IAdjustAnalyticsService>(name), TallyhoUtility.GetIapEventName("com.shop.coins", "refused")));
        Assert.True(TallyhoUtility.TryGetConversionValue(name, out var value));
        Assert.Equal("5;high;False", $"{value}");
        Assert.Equal("adimpsx10", TallyhoUtility.GetToken<IFirebaseAnalyticsService>(TallyhoUtility.GetAdImpressionCountEventName(10)));
        Assert.Contains("WARNING Event adimpsx10 not found in Tallyho.Config.events. Returning adimpsx10.", Run.Heard("Tallyho"));
    }

    [Fact]
    public void The_games_own_events_are_complete()
    {
        Play.Real("Empty");
        var (events, ads) = (Tallyho.Config!.events, Marquee.Config!);
        Assert.DoesNotContain("[ERROR]", TallyhoConfig.ValidateEvents(events).Text);
        Assert.Equal(events.Keys, typeof(EventNames).GetFields().Select(field => (string)field.GetRawConstantValue()!));
        foreach (var field in typeof(MarqueeConfig).GetFields().Where(field => field.FieldType == typeof(List<int>)))
        {
            var thresholds = (List<int>)field.GetValue(ads)!;
            var check = field.Name.Contains("Ecpm") ? MarqueeConfig.ValidateEcpmEvents(thresholds)
                : field.Name.Contains("Count") ? MarqueeConfig.ValidateAdImpressionCountEventThresholds(thresholds)
                : MarqueeConfig.ValidateCumulativeRevenueEvents(thresholds);
            Assert.True(check.Valid, $"{field.Name}: {check.Text}");
        }
        var remote = typeof(MarqueeConfig).GetFields().Append<MemberInfo>(typeof(MarqueeConfig)).Select(member => member.GetCustomAttribute<RemoteSettingAttribute>()?.Name).OfType<string>();
        Assert.Empty(remote.Except(Zephyr.Config!.settingProviderMap.Keys));
    }
}
