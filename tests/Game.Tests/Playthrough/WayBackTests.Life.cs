/*
 * Gives a randomly driven player a starting point and the things he or the world may do next.
 * Begin draws the place, the connection and the wealth, and Start boots the game on the same saves
 * with a clock that only moves on. The other methods are single steps, most of which do nothing
 * when there is no fight for them. All choices come from the Whim passed in.
 */
using Brindle.Game;
using Brindle.Meta;
using QuillmoorGames;
namespace Brindle.Tests;

// Where his life begins, and what he does in it.
public partial class WayBackTests
{
    static readonly string[] levels = ["Harbour1", "Harbour4", "Harbour5", "CoastRoad", "Rooftops2", "Rooftops5", "OpenWater", "B-P-Level01", "B-S-Level01", "Match1", "Match2", "Match3"];

    /// <summary>While it is there, players are asked what may be sent.</summary>
    static readonly string consent = Path.Combine(AppContext.BaseDirectory, "content/assets/Config/UsercentricsDataUsageConsentServiceConfig.json");

    /// <summary>Where menus have just opened, where something is asked, and far beyond.</summary>
    static readonly int[] places = [1, 2, 4, 5, 6, 7, 8, 9, 11, 12, 24, 107];

    static readonly int[] hours = [0, 1, 5, 25, 50 * 24];         // for which he stays away

    /// <summary>
    /// Controls already pressed in the current scene; Press empties it when the scene changes.
    /// </summary>
    readonly HashSet<Control> tried = [];
    DateTimeOffset now = new(2030, 1, 1, 8, 0, 0, default);
    string saves = "", place = "";
    bool online, videos;

    /// <summary>In any level, or anywhere in the story, poor or rich.</summary>
    void Begin(Whim whim)
    {
        saves = Play.Folder("saves-of-way-back");
        (online, videos) = (whim.Below(4) > 0, whim.Below(4) > 0);
        // Asking for consent is drawn only for players who are online. The file lies in the shared
        // output folder, so it outlasts this run unless it is deleted.
        if (online && whim.Below(4) == 0) File.WriteAllText(consent, """{ "UsercentricsDataUsageConsentServiceConfig": {} }""");
        if (whim.Below(3) == 0)
        {
            var level = whim.Pick(levels);
            whim.Tell(level);
            Start(level: level);
        }
        else
        {
            var reached = whim.Pick(places);
            whim.Tell($"level {reached}");
            // Started twice: the first start opens the saves so that the preferences can be
            // written into them, the second lets the game read them. Level 1 needs none, and Past
            // can't express it.
            Play.Real(saves: saves);
            if (reached > 1) Past.LeadsTo(reached);
            Start();
        }
        var riches = whim.Pick([0, 1, 10]);
        whim.Tell($"{(online ? "online" : "offline")}, {(videos ? "videos" : "no videos")}, {riches} times as rich");
        if (riches == 0) return;
        Hub._moneyController.IncreaseCoin(1000 * riches);
        Hub._moneyController.IncreaseDiamond(15 * riches);
        Hub._moneyController.IncreaseTicket(riches);
        Items.AddItem("Medal", riches);
        Items.AddItem("Crown", riches);
    }

    static BWK_Inventory Items => Scenes.Only<InventoryBridge>()!.Inventory;

    void Start(int hours = 0, string? level = null)
    {
        // Adds the time played to the time away, and has to come before the restart, while the old
        // run's time can still be read: 90 seconds played from 8:00 and 5 hours away make
        // 13:01:30.
        now += TimeSpan.FromHours(hours) + TimeSpan.FromSeconds(Time.Real);
        // Asks the field at each call, so a later change of it takes effect without a restart.
        App.FindReachability = () => online ? Reachability.LocalNetwork : Reachability.None;
        Play.Real(level: level, saves: saves, now: now);
        Assets.Get<DummyMediationServiceConfig>("Config/DummyMediationServiceConfig")!.OfferRewardedVideo = videos;
        Assets.Get<PlauditConfig>("Config/PlauditConfig")!.ReviewPage = "https://example.com";
        Loop.Advance(6);
    }

    static void Win()
    {
        if (!Fights) return;
        Hub._playerManager._TotalKills += 5;            // or there is nothing to multiply
        // Matches against other players end by a way of their own, so the kind of scene decides
        // which call ends the fight.
        if (Hub.scenePvpManager != null) Hub.PVPLevelCompleted();
        else Hub.LevelCompleted();
    }

    static void Die()
    {
        if (Fights) Hub._playerManager._health.Kill();
    }

    static void Draw()
    {
        if (Fights && Hub.scenePvpManager != null) Hub.PVPLevelFailed("Draw");
    }

    /// <summary>What would take him days: developers have buttons for it.</summary>
    static void Luck(Whim whim)
    {
        if (GManager.Current == null || Screens.LoadingScreen.Active) return;
        // Names serve as keys, so two progress buttons of the same name would throw here. Those
        // ending in "anew" are left out.
        var all = DebugPanel.Instance.Options.OfType<DebugButton>().Where(row => row.Category == "Progress" && !row.Name.EndsWith("anew")).ToDictionary(row => row.Name, row => row.Action);
        all["Chest"] = Scenes.First<BWK_ChestSystem>(inactive: true)!.DropAChest;
        var (name, come) = whim.Pick([.. all]);
        whim.Tell(name);
        // Counts down to 0 inclusive, so a draw of 0 still does it once and a draw of 3 four
        // times.
        for (var times = whim.Below(9); times >= 0; times--) come();
    }

    static void CheckPoint()
    {
        if (!Fights || Hub.isOnExtraLevel) return;
        Hub._playerManager._TotalKills++;               // nobody gets there without one
        Hub.CheckPointReached();
        Hub.CheckPointStart(null);
    }

    static void LookAway()
    {
        Loop.Focus(false);
        // Frames pass between losing and regaining the focus, so the game gets to run while it is
        // away.
        Play.Frame(2);
        Loop.Focus(true);
    }

    /// <summary>What he hasn't tried yet since this mission was there comes first.</summary>
    Control? Press(Whim whim)
    {
        if (Input.Captured) return null;
        if (place != Scenes.Current.Name) tried.Clear();
        place = Scenes.Current.Name;
        // Once everything here has been tried, anything may be pressed again; null means that
        // there was nothing to press at all.
        var pressed = whim.Press(but: tried.Contains) ?? whim.Press(but: _ => false);
        if (pressed != null) tried.Add(pressed);
        return pressed;
    }

    void Wander(Whim whim)
    {
        // One press more than drawn, with 25 frames after each for the menus to react. A press can
        // end the game, hence the look at the loop before the next one.
        for (var presses = whim.Below(5); presses >= 0 && Loop.Running; presses--)
        {
            Press(whim);
            Play.Frame(25);
        }
    }
}
