/*
 * Tests how the inventory counts items within the limits of its item database, and what it keeps
 * from one run to the next. Start loads the database and the bag as assets and returns the bag;
 * calling it again with the same saves stands for the next run. Tests that write the saved record
 * by hand do so between two calls of Start.
 */
using Brindle.Meta;
namespace Brindle.Tests;

public class InventoryTests
{
    /// <summary>
    /// Rope holds 5 at most and Medal states no maximum, so both cases can be tested.
    /// </summary>
    const string Items = """
        { "BWK_ItemDatabaseConfig": { "itemDatabase": {
          "Medal": { "Name": "Medal" }, "Rope": { "Name": "Rope", "MaxQuantity": 5, "Stats": { "Length": { "startingValue": 3, "maxValue": 10 } } },
        } } }
        """;

    static BWK_Inventory Start(string? saves = null, string items = Items)
    {
        Play.Start("{}", saves, ("assets/Config/ItemDatabaseConfig", items), ("assets/Bag", """{ "BWK_Inventory": {} }"""));
        return Assets.Get<BWK_Inventory>("Bag")!;
    }

    [Fact]
    public void Items_are_counted_within_their_limits()
    {
        var (bag, told) = (Start(), new List<string>());
        BWK_Inventory.ItemAdded += (item, quantity) => told.Add($"+{quantity} {item}");
        BWK_Inventory.ItemRemoved += (item, quantity) => told.Add($"-{quantity} {item}");
        bag.AddItem("Rope", 4);
        // Only one of these 3 fits, yet the event tells the 3 asked for. Removal tells what really
        // went: 5 ropes, not 7.
        bag.AddItem("Rope", 3);
        Assert.Equal((5, true), (bag.GetQuantity("Rope"), bag.IsMaxCapacity("Rope")));
        bag.RemoveItem("Rope", 7);
        bag.AddItem("Medal", int.MaxValue);
        // The count stays at int.MaxValue instead of overflowing, which the next event proves:
        // going down to 2 takes away int.MaxValue - 2.
        bag.AddItem("Medal", 1);
        bag.SetQuantity("Medal", 2);
        // The sign makes no difference: -2 takes two away.
        bag.RemoveItem("Medal", -2);
        bag.AddItem("Gun", 1);                          // there is no such thing
        Assert.Equal(["+4 Rope", "+3 Rope", "-5 Rope", $"+{int.MaxValue} Medal", "+1 Medal", $"-{int.MaxValue - 2} Medal", "-2 Medal"], told);
        Assert.Equal((0, false, false), (bag.GetQuantity("Medal"), bag.HasItem("Rope"), bag.HasItem("Gun")));
    }

    [Fact]
    public void What_the_player_has_is_there_in_the_next_run()
    {
        var saves = Shop.Saves();
        var bag = Start(saves);
        bag.AddItem("Medal", 7);
        bag.AddItem("Rope", 2);
        // The length ends at its maximum of 10, and the NaN below must leave it there.
        bag.ChangeStat("Rope", "Length", 12);
        bag.ChangeStat("Rope", "Length", float.NaN);    // no record can hold that
        bag = Start(saves);
        Assert.Equal((7, 2, 10f), (bag.GetQuantity("Medal"), bag.GetQuantity("Rope"), bag.GetAStatValue("Rope", "Length")));

        // Medals have gone, and ropes have become shorter.
        bag = Start(saves, """{ "BWK_ItemDatabaseConfig": { "itemDatabase": { "Rope": { "Name": "Rope", "Stats": { "Length": { "maxValue": 4 }, "Age": { "startingValue": 1, "maxValue": 9 } } } } } }""");
        // An item the database no longer knows counts 0, the saved length of 10 is cut to the new
        // maximum of 4, and Age, which the record lacks, begins at its starting value.
        Assert.Equal((0, 4f, 1f), (bag.GetQuantity("Medal"), bag.GetAStatValue("Rope", "Length"), bag.GetAStatValue("Rope", "Age")));
    }

    [Fact]
    public void Nothing_is_saved_over_a_record_that_was_never_read()
    {
        var saves = Shop.Saves();
        Start(saves).AddItem("Medal", 7);
        // The bag hasn't loaded its record here, so it holds nothing. If cleaning up saved that
        // state, the 7 medals would be lost.
        Start(saves, Items.Replace("\"itemDatabase\"", "\"autoInitializeInventory\": false, \"itemDatabase\"")).Remove0QuantityItems();
        Assert.Equal(7, Start(saves).GetQuantity("Medal"));
    }

    /// <summary>What the player owns counts, whatever else a record says or leaves out.</summary>
    [Theory]
    [InlineData(""", "itemData": { "ID": "", "Icon": { "instanceID": 0 }, "Name": "Medal", "Description": "", "MaxQuantity": 0, "Stats": [] }""")]
    [InlineData(""", "itemData": { "Name": "Medal" }""")]
    [InlineData("")]
    public void Quantities_are_read_with_and_without_details(string details)
    {
        var saves = Shop.Saves();
        // SetText names no saves, so a first Start has to make these the current ones.
        Start(saves);
        Preferences.SetText("BWK_Inventory", $$"""{ "items": [{ "itemName": "Medal", "quantity": 3{{details}} }] }""");
        Assert.Equal(3, Start(saves).GetQuantity("Medal"));
    }

    /// <summary>
    /// JSON that breaks off, entries without a name or a quantity, and a number in place of an
    /// object.
    /// </summary>
    [Theory, InlineData("{"), InlineData("""{ "items": [{}, { "itemName": "Medal" }] }"""), InlineData("7")]
    public void A_record_that_cannot_be_read_begins_anew(string text)
    {
        var saves = Shop.Saves();
        Start(saves);
        Preferences.SetText("BWK_Inventory", text);
        var bag = Start(saves);
        Assert.False(bag.HasItem("Medal"));
        // The unreadable record must also be replaced, or the medal would be missing in the next
        // run.
        bag.AddItem("Medal", 1);
        Assert.Equal(1, Start(saves).GetQuantity("Medal"));
    }
}
