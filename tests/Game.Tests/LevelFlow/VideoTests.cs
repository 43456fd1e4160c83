/*
 * Checks what a rewarded video gives, when one is offered, and what happens if it fails, is closed
 * or overlaps another choice. Many tests start through Begin, which makes a Stage with real
 * content, and run an ad through Watch, which clicks a button and sits out or closes the AdPanel.
 * Others start the whole game with Real and drive it by keys and mouse. Results are read from the
 * phase, the wallet, the notices and Owed, which lists rewards still due. Reachability,
 * preferences and ad settings are shared state, so they are set before the step that depends on
 * them.
 */
using Brindle.Game;
using Brindle.Meta;
using QuillmoorGames;
using static Brindle.Tests.Play;
namespace Brindle.Tests;

/// <summary>What the game's own screens give for a video.</summary>
public class VideoTests
{
    /// <summary>
    /// Reachability, level and preferences have to be in place before stage.Begin. Level 12 is past
    /// the first chapter, whose levels 1 to 5 offer no videos.
    /// </summary>
    static Stage Begin(string? content = null, int level = 12)
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        var stage = Stage.WithRealContent(content);
        stage.Level = level;
        foreach (var news in (string[])["SpecOpsFirstTime", "ticketInfoShown"]) Preferences.SetInt(news, 1);
        stage.Begin();
        Loop.Advance(5);                                // until a video is loaded
        return stage;
    }

    /// <summary>
    /// Needs a button that leads to an ad, whose panel must be there after .6 seconds. Closing it
    /// early gives up the reward; the last four seconds let the game act on either result.
    /// </summary>
    static void Watch(Button button, bool toItsEnd = true)
    {
        Click(button);
        Loop.Advance(.6);
        var panel = Scenes.Only<AdPanel>()!;
        if (toItsEnd) Loop.Advance(panel.Seconds + .1);
        else panel.Close();
        Loop.Advance(4);
    }

    /// <summary>
    /// Levels 5 and 6 are the two sides of the border. The offer is checked after a loss and after
    /// a win, where the plain way on has to be there at both levels.
    /// </summary>
    [Theory, InlineData(5, false), InlineData(6, true)]
    public void Nobody_is_offered_a_video_in_the_first_chapter(int level, bool offered)
    {
        var stage = Begin(level: level);
        stage.Lose();
        Loop.Advance(2);
        Assert.Equal(offered, stage.Screens.ReviveFailButton.Object.ActiveInScene);
        stage.Restart();
        stage.Accept();
        stage.ShootEverybody();
        Loop.Advance(8);
        Assert.Equal((true, offered, offered), (stage.Screens.NextButtonGroup.ActiveInScene, stage.Screens.MultiplyButtonGroup.ActiveInScene, stage.Screens.Multiplicator.ActiveInScene));
    }

    /// <summary>His win is covered by nothing until he goes on. Then one thing follows the other, down to the first mission that offers videos.</summary>
    [Fact]
    public void Between_the_missions_of_the_first_chapter_nothing_asks_for_anything()
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        Real();
        Loop.Advance(6);
        // Five wins lead from level 1 to 6. After a win six seconds are watched frame by frame
        // with no key pressed, and no Standstill may come up by itself.
        for (var wins = 0; wins < 5; wins++)
        {
            PressOn(until: LevelPhase.Playing);
            GManager.instance.LevelCompleted();
            for (var end = Time.Real + 6; Time.Real < end; Look()) Assert.Empty(Scenes.All<Standstill>());
            PressOn(until: LevelPhase.BeforeStart);
        }
        Assert.Equal(6, GManager.instance.SC_GlobalLevelIndex);

        // Presses a key about once a second until the phase is reached: the remainder of Time.Real
        // is below one step in about one frame per second. Escape turns an invitation down, Enter
        // takes whatever else is open, and after 40 seconds the test fails instead of running on.
        static void PressOn(LevelPhase until)
        {
            for (var end = Time.Real + 40; GManager.instance.Phase != until; Look())
            {
                Assert.True(Time.Real < end, "no press leads on");
                if (Time.Real % 1 < Time.Step) Press(Scenes.All<InvitationView>().Count > 0 ? Key.Escape : Key.Enter);
            }
        }
        // Used in place of a plain Frame, so that the frames between the presses are checked as
        // well: no ButtonAvailabilityCheck, and no two Standstills at a time.
        static void Look()
        {
            Frame();
            Assert.Empty(Scenes.All<ButtonAvailabilityCheck>());
            Assert.InRange(Scenes.All<Standstill>().Count, 0, 1);
        }
    }

    /// <summary>In the first chapter.</summary>
    [Fact]
    public void Beginners_are_healed_and_go_on_from_where_they_were_for_nothing()
    {
        var stage = Begin(level: 5);
        var (screens, health) = (stage.Screens, stage.Player._health);
        // Makes checkpoint 1 the current one, which the free revival further down has to keep.
        stage.Hub._checkPointManager.CheckPointEnter();
        health.HealthAi = health.Max / 2;
        stage.Hub.CheckPointStart(null);
        Loop.Advance(1);
        Click(screens.BoostHealthButtonRoot.GetBelow<Button>()!);
        Assert.Equal((health.Max, false), (health.HealthAi, Scenes.All<OfferView>().Count > 0));
        Click(screens.ContinueButton);

        stage.Lose();
        // Starting again and going home both ask first. Escape takes the question back, so the
        // fail screen is still open for the Enter below.
        foreach (var way in (Button[])[Gamer.StartsAgain, screens.FailScreen.Find("Panel/Home")!.Get<Button>()!])
        {
            Click(way);
            Assert.True(screens.ConfirmRestartRoot.Active, "it would lose the checkpoint");
            Press(Key.Escape);
        }
        Press(Key.Enter);
        Assert.Equal((true, 1), (stage.IsPlaying, stage.Hub._checkPointManager.CurrentCheckPoint));

        stage.ShootEverybody();
        Loop.Advance(8);
        Press(Key.Enter);
        Loop.Advance(3);
        Press(Key.Escape);                              // the spoils of the chapter
        Loop.Advance(2);
        stage.Accept();
        stage.Lose();
        // With level 6 the free way on is gone and the button for a video is offered instead.
        Assert.Equal((6, true, false), (stage.Level, screens.ReviveFailButton.Object.ActiveInScene, screens.FailScreen.Find("Panel/Go on")!.Active));
    }

    [Fact]
    public void At_a_checkpoint_the_way_on_stays_where_it_is_whatever_is_taken_or_left()
    {
        var stage = Begin();
        var (screens, health, offer) = (stage.Screens, stage.Player._health, stage.Hub.temporaryGunOffer);
        offer.checkpointInterval = -1;
        Preferences.SetInt("TemporaryGunOffer_gunOrArmorTurn", 0);
        health.HealthAi = health.Max / 3;
        stage.Hub.CheckPointStart(null);
        Loop.Advance(2);
        // The position is taken while both offers are still open, to be compared once one was
        // declined and the other used.
        var (way, loan) = (screens.ContinueButton.Position, Scenes.Only<LoanOfferView>()!);
        Assert.Equal(("Police", "Reinforced for this mission: armor 25.5, yours has 0"), (loan.Name.Value, loan.Words.Value));
        Click(loan.Decline);
        Watch(screens.BoostHealthButtonRoot.GetBelow<Button>()!);
        Assert.Equal((true, health.Max, way), (loan == null, health.HealthAi, screens.ContinueButton.Position));
        Assert.Equal(screens.NormalHealthBackgroundCheckPoint, screens.HealthBackgroundCheckPoint.Sprite);      // no alarm any more
    }

    [Fact]
    public void The_lost_go_on_from_where_they_were_or_with_the_next_level()
    {
        var stage = Begin();
        stage.Lose();
        Watch(stage.Screens.ReviveFailButton, toItsEnd: false);
        Assert.True(stage.Screens.FailScreen.Active);
        Watch(stage.Screens.ReviveFailButton);
        Assert.True(stage.IsPlaying);

        stage.Lose();
        Watch(stage.Screens.SkipFailButton);
        stage.Accept();
        Assert.Equal((true, 13), (stage.IsPlaying, stage.Level));
    }

    [Fact]
    public void Winners_multiply_their_reward_and_get_the_next_weapon()
    {
        var stage = Begin();
        stage.Hub.FreeGunOffer = true;
        Preferences.SetFloat("EOLReward", .75f);
        stage.Hub._eolReward.GetLevelNumber(stage.Level);
        stage.ShootEverybody();
        Loop.Advance(5);
        var offer = Scenes.Named("next weapon")!.Get<NextWeaponView>()!;
        Watch(offer.Video);
        Press(Key.Enter);
        Assert.Equal(offer.Name.Value, stage.Hub._storeEquippedProductValuesBridge.equippedProductDatas.Find(product => product.storeType == "Pistols")!.productName);

        Loop.Advance(4);
        var times = 0;
        // Subscribed before the click, because the needle's stop is reported during Watch. If it
        // stops at 3, the reward is 3 * 25 = 75.
        Scenes.Only<Multiplicator>()!.GetMultiplierFinalResult += stoppedAt => times = stoppedAt;
        Watch(stage.Screens.MultiplyButtonGroup.GetBelow<Button>()!);
        Assert.InRange(times, 2, 5);                    // where the needle was
        Assert.Equal((times * 5 * 5, 13), (stage.Wallet.Money.Value, stage.Level));
    }

    [Fact]
    public void An_ad_that_ends_twice_pays_once()
    {
        var stage = Begin();
        stage.Lose();
        Click(stage.Screens.ReviveFailButton);
        Loop.Advance(.6);
        // Keeps the event itself, since it is raised a second time long after this ad has ended.
        var over = Scenes.Only<AdPanel>()!.OnOver;
        Loop.Advance(6);
        Assert.True(stage.IsPlaying);
        stage.Lose();
        // He has lost again by now. A second payment would show as a revival or as a new debt
        // under "Video", and neither may happen.
        over.Raise(true);
        Assert.Equal((true, false), (stage.Hub.IsLevelFailed, Owed.Reasons.Contains("Video")));
    }

    /// <summary>The video is asked for half a second after the needle was stopped.</summary>
    [Fact]
    public void Who_goes_on_meanwhile_pays_for_no_video()
    {
        var stage = Begin();
        stage.Wallet.IncreaseTicket(1);
        stage.ShootEverybody();
        Loop.Advance(8);
        Click(stage.Screens.MultiplyButtonGroup.GetBelow<Button>()!);
        // Enter comes within that half second, so the reward stays at its plain 5 * 5 = 25, the
        // level moves on to 13 and the ticket is not spent.
        Press(Key.Enter);
        Loop.Advance(4);
        Assert.Equal((5 * 5, 1, 13), (stage.Wallet.Money.Value, stage.Wallet.Ticket.Value, stage.Level));
    }

    /// <summary>Escape goes down before Enter comes up.</summary>
    [Theory, InlineData(1), InlineData(0)]
    public void Who_closes_a_page_as_he_pays_on_it_keeps_his_ticket_or_gets_one_for_the_video(int tickets)
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        var saves = Folder("saves-of-closed");
        Real(saves: saves);
        Past.LeadsTo(12);
        foreach (var news in (string[])["ticketInfoShown", "BattlePassFirstTime"]) Preferences.SetInt(news, 1);
        Real(saves: saves);
        Loop.Advance(6);
        var wallet = GManager.instance._moneyController;
        wallet.IncreaseTicket(tickets);
        Click(Scenes.All<MainMenuButton>().Find(tab => tab.Object.Parent!.Name == "Season")!.Press);
        Loop.Advance(2);
        Scenes.All<BattlePassTierView>()[0].Nodes[1].Claim.Click();
        Loop.Advance(1.5);
        // Input.Press and Input.Release are called singly because the two keys must overlap:
        // Escape goes down two frames after Enter, then Enter comes up, and Escape last.
        Input.Press(Key.Enter);
        Frame(2);
        Input.Press(Key.Escape);
        Frame();
        Input.Release(Key.Enter);
        Frame();
        Input.Release(Key.Escape);
        Loop.Advance(10);
        // Both cases end with one ticket: the one he had is not spent, or, if he had none, the
        // video runs within the ten seconds and is made good with one.
        Assert.Equal((false, 1, 0), (Scenes.First<BattlePassOffer>() != null, wallet.Ticket.Value, wallet.Money.Value));
    }

    /// <summary>The page that he leaves is still seen for a moment.</summary>
    [Fact]
    public void Who_has_paid_for_the_next_level_pays_nothing_more_for_this_one()
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        var saves = Folder("saves-of-skipped");
        Real(saves: saves);
        // Progress is written straight into the preferences between two starts on the same saves,
        // so that the second start picks it up at level 8.
        foreach (var (key, value) in new[] { ("SceneChanger_GlobalLevelIndex", 8), ("Normal RealSceneIndex", 6), ("Normal City Roofs chapterRealSceneIndex", 2), ("Normal Old Harbour Completed", 1), ("Tutorial First Steps Completed", 1), ("ticketInfoShown", 1), ("BattlePassFirstTime", 1) }) Preferences.SetInt(key, value);
        Preferences.SetText("LastScene", "Rooftops3");
        Real(saves: saves);
        Loop.Advance(6);
        var hub = GManager.instance;
        hub._moneyController.IncreaseTicket(2);
        while (hub.Phase != LevelPhase.Playing) Press(Key.Enter);
        Loop.Advance(1);
        var level = hub.SC_GlobalLevelIndex;
        hub.LevelFailed("Player Dead");
        Loop.Advance(3);
        Click(hub._uiManager.FailScreen.Find("Panel/Choice/For a video/Skip/Button")!.Get<Button>()!);
        while (hub._moneyController.Ticket.Value == 2) Frame();
        // The loop above ends as soon as the skip has taken its ticket. The press on the revive
        // button follows at once, and 2 - 1 = 1 ticket has to be left, not 0.
        var revive = hub._uiManager.ReviveFailButton;
        Input.MoveTo(new(revive.Position.X, revive.Position.Y));
        Press(Key.MouseLeft);
        Loop.Advance(4);
        Assert.Equal((1, level + 1, LevelPhase.BeforeStart), (hub._moneyController.Ticket.Value, hub.SC_GlobalLevelIndex, hub.Phase));
    }

    [Fact]
    public void It_is_told_why_there_is_none()
    {
        var stage = Begin();
        stage.Lose();
        App.FindReachability = () => Reachability.None;
        var ads = DummyMediationService.Instance.ServiceConfig;
        // With this on, the missing network is the reason that is told. Once it is off, the
        // network is still missing, yet the Watch below finds its panel.
        ads.InternetRequired = true;
        Loop.Advance(2);
        Click(stage.Screens.ReviveFailButton);
        Assert.Equal("There is no internet connection !", Notice());
        ads.InternetRequired = false;                   // as shipped: on a train one gets them, too

        Watch(stage.Screens.ReviveFailButton, toItsEnd: false);
        // Leaves time for another ad to load while loading still succeeds. Show uses that one up,
        // so the next click finds none although the network is back, and a different reason is
        // told.
        Loop.Advance(4);
        App.FindReachability = () => Reachability.LocalNetwork;
        ads.LoadRewardedVideoSuccessfully = false;
        Marquee.RewardedVideo.Show();                   // the last one
        Scenes.Only<AdPanel>()!.Close();
        Click(stage.Screens.ReviveFailButton);
        Assert.Equal("Video Not Available", Notice());
    }

    [Fact]
    public void A_video_that_doesnt_come_says_so_and_one_that_was_closed_says_nothing()
    {
        var stage = Begin();
        var ads = DummyMediationService.Instance.ServiceConfig;
        stage.Lose();
        Watch(stage.Screens.ReviveFailButton, toItsEnd: false);
        Assert.DoesNotContain(Scenes.All<ScreenAssigner>(), notice => notice.MessageNormal != null);
        ads.ShowRewardedVideoSuccessfully = false;
        Click(stage.Screens.ReviveFailButton);
        Assert.Equal(("Video Not Available", true), (Notice(), stage.Screens.FailScreen.Active));
    }

    /// <summary>A mediation service's settings in place of those of the simulated ads are all that it takes.</summary>
    [Fact]
    public void Ads_from_outside_pay_just_as_well()
    {
        var content = Folder("content-with-mediation");
        var own = new Setup().Content;
        // The settings of the simulated ads are left out, so that the ones written below decide on
        // the service. Working on a copy leaves the content of the other tests as it is.
        foreach (var file in Directory.EnumerateFiles(own, "*", SearchOption.AllDirectories).Where(file => !file.EndsWith("DummyMediationServiceConfig.json")))
        {
            var copy = Path.Combine(content, Path.GetRelativePath(own, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        File.WriteAllText(Path.Combine(content, "assets/Config/MaxSdkConfig.json"), """{ "MaxSdkConfig": { "Panel": "ads/panel" } }""");
        File.WriteAllText(Path.Combine(content, "assets/Config/ApplovinMediationServiceConfig.json"), """
            { "ApplovinMediationServiceConfig": { "_maxSdkKey": "key", "_androidRewardedVideoAdUnitID": "videos", "_androidInterstitialAdUnitID": "between levels", "_androidBannerAdUnitID": "strip" } }
            """);

        var stage = Begin(content);
        Assert.Equal(("ApplovinMediationService", UserResponse.Unknown), (Marquee.Service!.GetType().Name, DataUsageConsentManager.UserConsent));     // nobody was asked
        stage.Lose();
        Watch(stage.Screens.ReviveFailButton, toItsEnd: false);
        Assert.True(stage.Screens.FailScreen.Active);
        Click(stage.Screens.ReviveFailButton);
        Loop.Advance(.6);
        MaxSdkCallbacks.Rewarded.OnAdReceivedRewardEvent.Raise("videos", new("", 1), null!);       // long before the ad is closed
        Frame(2);
        Assert.Contains("Video", Owed.Reasons);         // who is killed now has a ticket for it
        Loop.Advance(8);
        // The revival settles the debt that was noted while the ad was open, so nothing is owed
        // any more and no ticket comes on top.
        Assert.Equal((true, false, 0), (stage.IsPlaying, Owed.Reasons.Contains("Video"), stage.Wallet.Ticket.Value));
        Marquee.Interstitial.Load();
        Loop.Advance(1);
        stage.Hub._adIntegration.ShowInterstitials("Level");
        Loop.Advance(7);
        // Two rewarded ads, the one closed early included, and one interstitial make 3. The scale
        // of 1 shows that time runs on after the ads.
        Assert.Equal((3, 1), (Marquee.InterstitialImpressionCount + Marquee.RewardedImpressionCount, Time.Scale));
    }

    /// <summary>
    /// Takes the last notice that has a text. Last throws if there is none, so a missing notice
    /// fails the test as well.
    /// </summary>
    static string Notice() => Scenes.All<ScreenAssigner>().Last(notice => notice.MessageNormal != null).MessageNormal!.Value;
}
