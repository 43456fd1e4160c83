/*
 * Pictures the products of all stores, or of one type of store if it is given, from the character
 * menu of a level. Each store is entered by its button and left with Escape, so that the next
 * button is pressed from the menu again. A type that no store has gives no pictures.
 */
using Brindle.Game;
using Brindle.Tests;
namespace Brindle.Pictures;

/// <summary>All that the stores sell, each on its stage, as the player looks at it before he pays.</summary>
static class Shelves
{
    public static void Take(Photographer photographer, string? type)
    {
        photographer.Start("Rooftops5");
        photographer.PlayUntil(() => GManager.Current is { charMenuButton.isLocked: false } && !Gamer.NewsAreOpen && GManager.instance._uiManager.StartScreen.ActiveInScene);
        GManager.instance.charMenuButton.Press.Click();
        photographer.Watch(1);
        foreach (var (store, way) in Gamer.Stores.Where(one => type == null || one.Store.storeType == type).ToArray())
        {
            way._button.Click();
            photographer.Watch(1);
            foreach (var (index, product) in store.storeData.Index())
            {
                store.Select(index);
                photographer.Watch(2);
                photographer.Take($"{store.storeType} {product.name}");
            }
            // Held for a moment, so that a frame passes in which the key is down.
            Input.Press(Key.Escape);
            photographer.Watch(.1);
            Input.Release(Key.Escape);
            photographer.Watch(1);
        }
    }
}
