using Brindle.Game;
using Brindle.Meta;
using static Brindle.Tests.Play;
namespace Brindle.Tests;

/// <summary>Somebody who presses whatever he finds in the menus, and quits now and then.</summary>
public class HasteTests
{
    static GManager Hub => GManager.instance;

    /// <summary>Those of the tabs, and what is open within one: the page itself, or a menu in its place.</summary>
    static (int Pages, int Menus) Open => (
        Scenes.All<MainMenuButton>(inactive: true).Count(tab => tab.Menu is { ActiveInScene: true }),
        Scenes.All<SideMenuButton>(inactive: true).SelectMany(place => new[] { place._MainMenu, place.CurrentMenu }).Distinct().Count(menu => menu is { ActiveInScene: true }));

    static (int Coins, string Products) Belongings => (Hub._moneyController.Money.Value,
        string.Join(", ", from store in Scenes.All<BWK_Store>() from product in store.storeData where product.bought select $"{product.name} {product.StatValues[0].currentValue}"));

    static bool leaves;                                 // for a level, which isn't played here

    static void Start(string saves)
    {
        Real(saves: saves);
        Loop.Advance(4);
        leaves = false;
        Scenes.Only<BWK_SceneChanger>()!.OnSceneLoadStarted += _ => leaves = true;
        Hub.SC_CurrentRealIndex(9);
        Hub.ChapterInfoAssignedEvent.Raise(9);
        Frame(2);
    }

    [Fact]
    public void He_is_always_on_one_page_and_keeps_what_he_has()
    {
        var bought = false;
        Whim.Try(2, whim => bought |= Live(whim));
        Assert.True(bought, "none of them has bought anything: there must be more seeds");
    }

    /// <summary>Whether he has bought something.</summary>
    static bool Live(Whim whim)
    {
        if (Loop.Running) Loop.Quit();
        App.FindReachability = () => Reachability.LocalNetwork;
        var saves = Folder("saves-of-haste");
        Start(saves);
        var first = Belongings.Products;
        Hub._moneyController.IncreaseCoin(6000);
        Hub._moneyController.IncreaseTicket(3);
        for (var i = 0; i < 400; i++)
        {
            var there = Display.Now.Items.Select(item => item.Control).OfType<Control>().Where(control => control.Interactable && !LeadsOut(control)).Distinct().ToList();
            if (there.Count == 0)                       // a rival is found, and nothing can be pressed until the match
            {
                Frame(60);
                if (leaves) ComeBack(saves);
                continue;
            }
            var chosen = whim.Pick(there);
            whim.Tell($"{chosen.Object}");
            Input.MoveTo(new(chosen.Position.X, chosen.Position.Y));
            Press(whim.Below(12) == 0 ? Key.Escape : Key.MouseLeft);
            if (leaves || i % 40 == 39) ComeBack(saves);
            Frame(whim.Pick([1, 10, 60, 400]));
            Assert.True(leaves || Open is (1, <= 1), $"{Open}");
            Assert.DoesNotContain(Heard(), line => line.StartsWith("ERROR"));
            if (leaves) ComeBack(saves);                // he was looking for a match, and has found one
        }
        return Belongings.Products != first;
    }

    static void ComeBack(string saves)
    {
        var had = Belongings;
        Loop.Quit();
        Start(saves);
        Assert.Equal(had.Products, Belongings.Products);
        Assert.True(Belongings.Coins >= had.Coins);     // more if some were on their way
    }

    /// <summary>Also what lies below the settings, where a press might hit "Quit game".</summary>
    static bool LeadsOut(Control control) => $"{control.Object}" is var name
        && (name.Contains("/Accept/") || name.EndsWith("/Quit") || Hub.SettingsMenuActive && !name.Contains("/Settings/"));
}
