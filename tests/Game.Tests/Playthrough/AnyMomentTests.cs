using System.Diagnostics;
using Brindle.Game;
using Brindle.Meta;
namespace Brindle.Tests;

/// <summary>
/// Somebody plays the story, and his program is killed at any moment, also while it saves. He goes on from there, again and again, and always has
/// what he had seen. Takes some minutes.
/// </summary>
public class AnyMomentTests
{
    const string Saves = "BRINDLE_SAVES", Seed = "BRINDLE_SEED";
    const double Settled = 1.5;                         // seconds after which everything is on the disk

    static GManager Hub => GManager.instance;
    static string Diary(string saves) => saves + ".seen";

    static int Money(string currency, int amount) => amount + Owed.Reasons.SelectMany(reason => Preferences.GetText("Owed " + reason).Split('\n')).Where(line => line.EndsWith(" " + currency)).Sum(line => int.Parse(line.Split(' ')[0]));

    /// <summary>A level that is won counts: the next start leads to the one behind it.</summary>
    static string Belongings()
    {
        var (wallet, items) = (Hub._moneyController, Scenes.Only<InventoryBridge>()!.Inventory);
        var products = from store in Scenes.All<BWK_Store>(inactive: true) from product in store.storeData where product.bought select $"{product.name} {product.level}";
        var place = Preferences.GetInt("SceneChanger_GlobalLevelIndex") + (Preferences.Has("SceneChangerWonLevel") && Hub.currentChapterType != ChapterTypeNames.SpecialOps ? 1 : 0);
        return $"level {place}, {Money("Money", wallet.Money.Value)} coins, {Money("Gold", wallet.Gold.Value)} gold, {Money("Star", wallet.Star.Value)} stars, {items.GetQuantity("Medal")} medals, {items.GetQuantity("Crown")} crowns, {string.Join(", ", products)}";
    }

    [Fact(Explicit = true)]
    public void What_was_seen_is_there_whenever_he_is_killed()
    {
        if (Environment.GetEnvironmentVariable(Saves) is { } mine)
        {
            PlayUntilKilled(mine, int.Parse(Environment.GetEnvironmentVariable(Seed)!));
            return;
        }
        var saves = Play.Folder("saves-of-any-moment");
        for (var seed = 1; seed <= 20; seed++)
        {
            if (Loop.Running) Loop.Quit();
            var start = new ProcessStartInfo("dotnet", [typeof(AnyMomentTests).Assembly.Location, "-explicit", "only", "-method", "*" + nameof(What_was_seen_is_there_whenever_he_is_killed)]) { RedirectStandardOutput = true };
            (start.Environment[Saves], start.Environment[Seed]) = (saves, $"{seed}");
            using (var victim = Process.Start(start)!) victim.WaitForExit();
            var seen = File.ReadAllLines(Diary(saves));
            Play.Real(saves: saves);
            Loop.Advance(6);
            TestContext.Current.TestOutputHelper?.WriteLine($"{seed}: {Belongings()}");
            Assert.Contains(Belongings(), seen);
        }
    }

    /// <summary>His diary has what he had when all was last saved, and whatever came since.</summary>
    static void PlayUntilKilled(string saves, int seed)
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        Play.Real(saves: saves);
        Loop.Advance(6);
        var (gamer, chance, since) = (new Gamer(seed), new Random(seed), Time.Real);
        var (end, duringSave) = (Time.Real + chance.Next(5, 240), seed % 2 == 0);
        List<string> seen = [Belongings()];
        File.WriteAllLines(Diary(saves), seen);
        while (Time.Real < end || duringSave && !Preferences.Writing)
        {
            gamer.Act();
            Play.Frame();
            var now = Belongings();
            if (now != seen[^1]) (since, seen) = (Time.Real, [.. seen, now]);
            else if (seen.Count > 1 && Time.Real > since + Settled && !Preferences.Writing) seen = [now];
            else continue;
            File.WriteAllLines(Diary(saves), seen);
        }
        Process.GetCurrentProcess().Kill();
    }
}
