/*
 * Checks that what a player earns survives the death of the process. The test starts one child
 * process per deed, which plays it on a folder of its own and kills itself once the preferences
 * are written. Meanwhile this process plays the same deeds to their end and puts the possessions
 * of each into a line of text. When the children have exited, their folders are opened in turn and
 * must give the same lines.
 */
using System.Diagnostics;
using Brindle.Game;
using Brindle.Meta;
using Brindle.Toolkit;
namespace Brindle.Tests;

/// <summary>
/// Somebody earns something, and his program is killed as soon as that is on the disk. His next start has what it has for a player
/// who was left in peace: his place, the money and whatever else belongs together, each of it once.
/// </summary>
public class KillTests
{
    /// <summary>
    /// Environment variables that tell a child its deed and its folder. The second is set in this
    /// process too, because the first deed reads it to start again on the folder in use.
    /// </summary>
    const string Deed = "BRINDLE_DEED", Saves = "BRINDLE_SAVES";

    static GManager Hub => GManager.instance;

    /// <summary>
    /// The key travels to the child as text and is looked up there, so both runs do the same. Each
    /// action expects a game that Begin has started.
    /// </summary>
    static readonly Dictionary<string, Action> deeds = new()
    {
        ["win the last level of a chapter"] = () =>
        {
            Preferences.SetText("LastScene", "Harbour5");
            Preferences.SetInt("SceneChanger_GlobalLevelIndex", 5);
            Preferences.SetInt("intervalChesSystem_internalLevel", 4);
            Preferences.SetInt("BattlePassFirstTime", 1);               // no invitation before the level
            Begin(Environment.GetEnvironmentVariable(Saves)!);
            Win(wait: 4);
        },
        ["multiply the reward"] = () =>
        {
            Win(wait: 8);
            Hub._EolScreenController.CalculateMultiplier(4);
        },
        ["claim a daily reward for a ticket"] = () =>
        {
            Hub._moneyController.IncreaseTicket(1);
            Videos.Offered = true;
            OpenDailyReward();
            Play.Click(Scenes.Named("claim more")!.Get<Button>()!);
            while (Hub._moneyController.Ticket.Value > 0) Play.Frame();
        },
        // Within so little time that nothing has arrived yet.
        ["claim everything else"] = () =>
        {
            for (var i = 0; i < 3; i++) Hub.IncreaseDailyQuest("LoginDaily");
            Scenes.First<BWK_RankManager>()!.SetAndSavePlayerRankData(0, 0, 70);
            OpenChest();
            Hub.PvpController.Object.Active = true;
            Scenes.First<BWK_BattlePass>(inactive: true)!.Public_InitializeScript();
            Scenes.First<DailyQuestManager>()!.CreateQuestWindow();
            Play.Frame(3);
            Scenes.All<LeagueRewardView>()[0].Claim.Click();
            Scenes.All<BattlePassTierView>(inactive: true)[0].Nodes[0].Claim.Click();
            Scenes.First<TimerDay>(inactive: true)!.targetButton.Click();
            Scenes.All<Button>().First(button => button.Object.Name == "Claim").Click();
        },
    };

    static void Begin(string saves)
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        Play.Real(saves: saves);
        Loop.Advance(5);
    }

    /// <summary>
    /// The wait is how long the game goes on after the win, and so how far the payment has come
    /// when the deed ends.
    /// </summary>
    static void Win(double wait = 0)
    {
        while (!Hub.IsLevelStarted) Play.Press(Key.Enter);
        Loop.Advance(1);
        (Hub._playerManager._TotalKills, Hub._playerManager._TotalHeadShot) = (5, 1);
        Hub.LevelCompleted();
        Loop.Advance(wait);
    }

    static void OpenDailyReward()
    {
        Scenes.Only<DailyReward>()!.OpenDailyRewardWindow();
        Loop.Advance(2);
        Play.Press(Key.Enter);
        Loop.Advance(1);
    }

    static void OpenChest()
    {
        var (chests, opened) = (Scenes.First<BWK_ChestSystem>()!, false);
        // Subscribed before the chest is started, or the event could pass unheard and the loop
        // below wouldn't end.
        chests.ChestOpenedEvent += () => opened = true;
        for (var step = 1; step <= 2; step++) chests.SetChestInterval(step);
        chests.InitializeIntervalBasedChest();
        while (!opened) Play.Press(Key.Enter);
    }

    /// <summary>
    /// Quits the game as well, so the caller has to begin another before asking again.
    /// </summary>
    static string Possessions()
    {
        Loop.Advance(2);
        var (wallet, items) = (Hub._moneyController, Scenes.Only<InventoryBridge>()!.Inventory);
        string[] all =
        [
            Scenes.Current.Name, $"level {Hub.SC_GlobalLevelIndex}", $"{wallet.Money.Value} coins", $"{wallet.Gold.Value} gold", $"{wallet.Star.Value} stars", $"{wallet.Ticket.Value} tickets",
            $"{items.GetQuantity("Medal")} medals", $"{items.GetQuantity("Crown")} crowns", $"chest {Preferences.GetInt("Chests Chest Interval Index")}", $"weapon {Hub._eolReward._CurrentInterval}",
        ];
        Loop.Quit();
        return string.Join(", ", all);
    }

    [Fact]
    public void What_was_earned_is_there_after_a_kill()
    {
        if (Loop.Running) Loop.Quit();
        var killed = deeds.Keys.Select((deed, i) => (Deed: deed, Saves: Play.Folder($"saves-of-killed-{i}"))).ToList();
        var victims = killed.ConvertAll(one => Start(one.Deed, one.Saves));
        // ToList plays these games now, while the children are at work, and not in the middle of
        // the comparison.
        var expected = deeds.Keys.Select(deed => $"{deed}: {InPeace(deed)}").ToList();
        foreach (var victim in victims) victim.WaitForExit();
        Assert.Equal(expected, killed.Select(one => $"{one.Deed}: {AfterStart(one.Saves)}"));
    }

    static string AfterStart(string saves)
    {
        Begin(saves);
        return Possessions();
    }

    static string InPeace(string deed)
    {
        var saves = Play.Folder("saves-in-peace");
        // For the deed that begins again. The children were given their own value when they were
        // started.
        Environment.SetEnvironmentVariable(Saves, saves);
        Begin(saves);
        deeds[deed]();
        Loop.Advance(8);
        // A win is carried on to the next level, since that is where the next start takes somebody
        // who was killed after one.
        if (Hub.IsLevelCompleted) Hub._EolScreenController.NextButton();
        Loop.Advance(4);
        Scenes.First<BWK_ChestSelection>()?.Object.Active = false;      // who is killed hasn't opened them, either
        Loop.Advance(4);
        return Possessions();
    }

    static Process Start(string deed, string saves)
    {
        // Runs this test assembly again, for Is_killed alone. That test is explicit and needs the
        // option to run at all.
        var start = new ProcessStartInfo("dotnet", [typeof(KillTests).Assembly.Location, "-explicit", "only", "-method", "*" + nameof(Is_killed)]) { RedirectStandardOutput = true };
        (start.Environment[Deed], start.Environment[Saves]) = (deed, saves);
        return Process.Start(start)!;
    }

    /// <summary>Runs in a process of its own.</summary>
    [Fact(Explicit = true)]
    public void Is_killed()
    {
        // Whoever runs the explicit tests by hand has no deed set, and his runner isn't killed.
        if (Environment.GetEnvironmentVariable(Deed) is not { } deed) return;
        Begin(Environment.GetEnvironmentVariable(Saves)!);
        deeds[deed]();
        // The frame comes before the wait, so that a write which it sets off is waited for too.
        // Kill then ends the process without Loop.Quit, and nothing is saved on the way out.
        Play.Frame();
        while (Preferences.Writing) Thread.Sleep(1);
        Process.GetCurrentProcess().Kill();
    }
}
