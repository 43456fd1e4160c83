/*
 * Drives the main menu of the real game: its tabs and their locks, the weapon pages, and the
 * messages that tell of news, failed saving and gifts. Start brings the game to an open menu, and
 * ReachLevel then pretends that a level was reached, upon which the tabs decide anew what is open.
 * Tests click buttons and read which pages are active and what Notice holds. Those that concern
 * saved progress use a folder of their own and start the game with it, again and again where it
 * matters what a new run remembers.
 */
using Brindle.Game;
using Brindle.Toolkit;
using QuillmoorGames;
using static Brindle.Tests.Play;
namespace Brindle.Tests;

public class MenuTests
{
    static GManager Hub => GManager.instance;
    static SceneObject Tabs => Hub._uiManager.MainMenuRoot.Find("Tabs")!;

    static void Start()
    {
        Real();
        foreach (var news in (string[])["BattlePassFirstTime", "PVPFirstTime"]) Preferences.SetInt(news, 1);          // none above the menu
        Loop.Advance(4);                                // until the loading screen is open
    }

    /// <summary>The player comes back from a level.</summary>
    static void ReachLevel(int level)
    {
        // The number alone isn't enough, since no level is really played: the event has to be
        // raised with it for the tabs to hear of the change.
        Hub.SC_CurrentRealIndex(level);
        Hub.ChapterInfoAssignedEvent.Raise(level);
        Frame(2);
    }

    /// <summary>
    /// The latest message counts. Without one the result is an empty text, so a comparison fails
    /// with a readable difference instead of an exception.
    /// </summary>
    static string Notice => Hub._uiManager.UnderLoadingScreenPoint.GetAllBelow<ScreenAssigner>().LastOrDefault()?.MessageNormal!.Value ?? "";

    /// <summary>
    /// What remains is the opening level less the present one: 10 - 8 = 2, and 10 - 9 = 1 with
    /// "Chapter" in the singular. The last row is past its level 3 and stays locked, because a tab
    /// that never opens goes by that alone.
    /// </summary>
    [Theory]
    [InlineData("Armoury", 10, false, 1, "", "9 Chapters Remaining!")]
    [InlineData("Armoury", 10, false, 8, "2 left", "2 Chapters Remaining!")]
    [InlineData("Armoury", 10, false, 9, "1 left", "1 Chapter Remaining!")]
    [InlineData("PVP", 10, false, 8, "2 left", "2 Chapters Remaining for Online PVP!")]
    [InlineData("PVP", 3, true, 8, null, "Coming Soon!")]
    public void A_locked_tab_says_when_it_opens(string name, int opens, bool never, int level, string? left, string notice)
    {
        Start();
        var tab = Hub.charMenuButton;
        // One button plays both tabs, as the wording of the notice follows the name.
        tab._buttonName = name;
        tab.AssignValues(opens, never);
        ReachLevel(level);
        // A hidden lock text is turned into null, which keeps it apart from one that is shown
        // without words.
        Assert.Equal(left, tab._LockText!.Object.Active ? tab._LockText.Value : null);
        Click(tab.Press);
        Assert.Equal(notice, Notice);
        Assert.True(Hub._uiManager.StartScreen.ActiveInScene);
    }

    [Fact]
    public void A_tab_that_opens_is_told_once_and_leads_to_its_page_and_back()
    {
        Start();
        var (tab, told) = (Hub.charMenuButton, 0);
        // The count begins before the first level is reached, so an announcement at level 2 and a
        // repeated one at level 3 would add up to two.
        tab.UnlockedEvent += () => told++;
        ReachLevel(2);
        ReachLevel(3);
        Assert.Equal((1, true), (told, tab.notificationPip!.Active));

        Click(tab.Press);
        Assert.Equal((true, false, false), (tab.Menu!.ActiveInScene, Hub._uiManager.StartScreen.Active, tab.notificationPip.Active));

        var rifles = Hub._uiManager.WeaponSideMenus[1].Get<SideMenuButton>()!;
        Click(rifles._button);
        // The page is open but this store isn't: at level 3 it has three more to go, so it opens
        // at level 6.
        Assert.Equal((false, "3 Chapters Remaining!"), (rifles.CurrentMenu!.Active, Notice));
        var pistols = Hub._uiManager.WeaponSideMenus[0].Get<SideMenuButton>()!;
        Click(pistols._button);
        Assert.Equal((true, false), (pistols.CurrentMenu!.ActiveInScene, pistols._button.Object.ActiveInScene));
        // Escape goes back one step, to the page with the store's button, and not at once to the
        // start screen.
        Press(Key.Escape);
        Assert.Equal((false, true), (pistols.CurrentMenu.ActiveInScene, pistols._button.Object.ActiveInScene));

        Click(Tabs.Find("Missions/Tab")!.Get<Button>()!);
        Assert.Equal((false, true), (tab.Menu.Active, Hub._uiManager.StartScreen.ActiveInScene));
    }

    /// <summary>The menus live on from level to level: what was locked when he last looked may be open.</summary>
    [Fact]
    public void A_store_that_opened_meanwhile_leads_back_to_the_start_screen()
    {
        Start();
        ReachLevel(3);
        // The page is visited while rifles are still locked, so that the menus hold that older
        // state when the store opens below.
        Click(Hub.charMenuButton.Press);
        Click(Tabs.Find("Missions/Tab")!.Get<Button>()!);
        ReachLevel(6);
        // The kind of gun the player starts with decides which store is opened.
        Hub._playerManager._playerGunStartType = PlayerManager.PlayerGunType.Rifles;
        Hub.OpenWeaponStore();
        Frame(2);
        var rifles = Hub._uiManager.WeaponSideMenus[1].Get<SideMenuButton>()!.CurrentMenu!;
        Assert.True(rifles.ActiveInScene);
        Press(Key.Escape);
        Assert.Equal((false, true), (rifles.ActiveInScene, Hub._uiManager.StartScreen.ActiveInScene));
    }

    /// <summary>He has won the level before, and ended the game on its win page. The line that tells it is gone once he was there, whichever way he went.</summary>
    [Theory, InlineData(6, false, false), InlineData(7, true, false), InlineData(7, true, true)]
    public void Who_left_before_a_tab_opened_is_told_of_it_once(int level, bool told, bool byTab)
    {
        var saves = Folder("saves-of-menu");
        Real(saves: saves);
        Frame(2);
        // These entries stand for a player who quit before going on. The index of the chapter type
        // lies two below the level, so level 6 has index 4.
        foreach (var (key, value) in new[] { ("SceneChanger_GlobalLevelIndex", level), ("SceneChangerFirstTimeLaunch", 1), ("Tutorial First Steps Completed", 1), ("Normal RealSceneIndex", level - 2), ("SpecOpsFirstTime", 1), ("ticketInfoShown", 1) }) Preferences.SetInt(key, value);
        Preferences.SetText("LastScene", "Harbour4");
        // The first turn shows what a returning player is told, and the second, on the same saves,
        // that nothing is told again.
        foreach (var dot in (bool[])[told, false])
        {
            Loop.Quit();
            Real(saves: saves);
            Loop.Advance(4);
            Assert.Equal(dot, Tabs.Find("Matches/Tab")!.Get<MenuButton>()!.notificationPip!.Active);
            // Only a single line is followed. In a turn without one nothing is clicked, so the
            // page must stay closed, which is why the next check can use the same flag as the dot.
            if (Scenes.All<InvitationView>() is [var line]) Click(byTab ? Tabs.Find("Matches/Tab")!.Get<Button>()! : line.Go);
            Assert.Equal(dot, Hub.PvpController.Object.ActiveInScene);
            Click(Tabs.Find("Missions/Tab")!.Get<Button>()!);
            Assert.Empty(Scenes.All<InvitationView>());
        }
    }

    /// <summary>A folder in the way of the new file stands for a full disk.</summary>
    [Fact]
    public void Each_time_that_nothing_can_be_saved_he_hears_of_it()
    {
        var saves = Folder("saves-of-menu");
        Real(saves: saves);
        Loop.Advance(5);
        // A second turn proves that one warning doesn't silence the next. Each needs a successful
        // save in between, so the folder must be deleted at the end.
        for (var time = 0; time < 2; time++)
        {
            Preferences.Flush();
            Frame(2);                                   // he sees that there is room
            Preferences.Flush();                        // nothing is being written
            var full = Directory.CreateDirectory(Path.Combine(saves, "preferences.new"));
            // The changed entry gives the flush something to write.
            Preferences.SetInt("time", time);
            Preferences.Flush();
            Loop.Advance(1);
            // The click also has to take the message away, or the second turn would find two.
            Assert.Single(Hub._uiManager.UnderLoadingScreenPoint.GetAllBelow<InvitationView>()).Go.Click();
            full.Delete();
        }
    }

    /// <summary>Who takes the gift and leaves hears when there is another, besides what calls everybody back.</summary>
    [Fact]
    public void Players_who_have_left_are_told_of_the_next_gift()
    {
        Start();
        ReachLevel(3);
        Click(Scenes.Only<TimerDay>()!.targetButton);
        var ready = Assert.Single(LocalNotifications.Planned.Values);
        // The time is rounded because the clock has moved on a little since the click.
        Assert.Equal(("Brindle", 4), (ready.Title, Math.Round((ready.FireTime - Time.Local).TotalHours)));
        Loop.Focus(false);
        // The gift's notice is joined by four others while the player is away, and they are
        // withdrawn when the game has the focus again.
        Assert.Equal(5, LocalNotifications.Planned.Count);
        Loop.Focus(true);
        Assert.Single(LocalNotifications.Planned);
    }
}
