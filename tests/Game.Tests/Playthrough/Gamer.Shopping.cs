using Brindle.Game;
using Brindle.Meta;
using Brindle.Toolkit;
namespace Brindle.Tests;

// Between levels it buys the best weapon or armour that it can afford, and learns what it can.
partial class Gamer
{
    /// <summary>What it has bought since it was asked last.</summary>
    public List<string> Bought { get; } = [];

    public static bool NewsAreOpen => Screens.UnderLoadingScreenPoint.GetBelow<Button>() != null;

    public static IEnumerable<(BWK_Store Store, SideMenuButton Way)> Stores =>
        from way in Scenes.All<SideMenuButton>(inactive: true)
        where !way.isLocked && way.CurrentMenu != null
        let store = way.CurrentMenu!.GetAbove<BWK_Store>()
        where store != null
        select (store, way);

    /// <summary>The next press on the way to something that it wants, and back; false if there is nothing to buy.</summary>
    bool Shop()
    {
        if (NewsAreOpen || Hub.charMenuButton is not { isLocked: false, Menu: { } page } tab || !Screens.MainMenuRoot.Active) return false;
        if (!tab.Object.ActiveInScene)                  // it has been led into the search for a match
        {
            Press(Key.Escape, 1);
            return true;
        }
        if (Learn(tab, page)) return true;
        var (open, wish) = (Stores.FirstOrDefault(one => one.Way.CurrentMenu!.ActiveInScene).Store, Wish());
        if (wish is not var (store, way, index))
        {
            if (open != null) Press(Key.Escape, 1);
            else if (!Screens.StartScreen.ActiveInScene) Click(Scenes.All<MainMenuButton>().Find(tab => tab.MainButton)!.Press);
            else return false;
        }
        else if (!page.ActiveInScene) Click(tab.Press);
        else if (open == null) Click(way._button);
        else if (open != store) Press(Key.Escape, 1);
        else if (store.currentSelectedIndex != index) Click(store.buttons[index].selfButton);
        else
        {
            Bought.Add($"{store.storeData[index].name} for {store.storeData[index].Price}");
            Press(Key.Enter, 1);
        }
        return true;
    }

    /// <summary>The next press on the way to a skill, and back.</summary>
    bool Learn(MainMenuButton tab, SceneObject page)
    {
        var tree = Hub._skillTreeManager!;
        if (BWK_UISpawner.GetspawnedUIsWithTag("Popup").Count > 0) Press(Key.Enter, 1);
        else if (tree.Nodes.Find(node => node is { IsAvailable: true, MissingItem: null }) is not { } skill)
        {
            if (!tree.Running) return false;
            Press(Key.Escape, 1);
        }
        else if (!page.ActiveInScene) Click(tab.Press);
        else if (!tree.Running)
        {
            if (Scenes.All<SideMenuButton>().Find(way => way.CurrentMenu == tree.Object) is { } way) Click(way._button);
            else Press(Key.Escape, 1);                  // a store is open in its place
        }
        else
        {
            Bought.Add($"{skill._skillData.name} for {string.Join(" and ", skill._skillData._RequiredItems.Select(price => $"{price.Value} {price.Key}"))}");
            Click(skill.Buttons.Find(button => button.Object.ActiveInScene)!);
        }
        return true;
    }

    /// <summary>The dearest product that it can pay and that is better than the one in use.</summary>
    static (BWK_Store Store, SideMenuButton Way, int Index)? Wish() =>
        (from one in Stores
         where one.Store.storeType != "Skins"
         from product in one.Store.storeData.Index()
         let best = one.Store.storeData[one.Store.currentEquippedIndex]
         where product.Item is { bought: false, RVOnly: false, storeOnly: false } && product.Item.UnlockLevel <= one.Store.CurrentLevel
             && product.Item.StatValues[0].currentValue > best.StatValues[0].currentValue
             && product.Item.Price <= one.Store.Money.Value && product.Item.secondaryBuyCurrencies.All(price => price.currentPrice <= Hub._moneyController.Gold.Value)
         orderby product.Item.Price descending
         select ((BWK_Store, SideMenuButton, int)?)(one.Store, one.Way, product.Index)).FirstOrDefault();
}
