/*
 * Checks how skills are opened, paid for, saved and shown in a tree of five nodes. Start writes
 * the skills, the nodes and the popups as content, runs two frames and fills the bag. Press clicks
 * the one visible button of a node and returns the popup that this opened, whose first button
 * confirms. Looks sums up the whole tree in one line, in the order Aim, Run, Hunt, Rest, Fly, and
 * most tests compare that line before and after.
 */
using Brindle.Meta;
namespace Brindle.Tests;

/// <summary>Aim and Run are open; Hunt follows both, and Rest follows Hunt, which opens it though it is marked as locked. Nothing leads to Fly.</summary>
public class SkillTreeTests
{
    static BWK_SkillTreeManager Tree => Scenes.Only<BWK_SkillTreeManager>()!;
    static BWK_Inventory Bag => Assets.Get<BWK_Inventory>("Bag")!;

    static void Start(string? saves = null, int medals = 0, int crowns = 0)
    {
        static (string, string) Skill(string name, string more) => ("assets/" + name, $$"""{ "BWK_SkillData": { "name": "{{name}}", {{more}} } }""");
        // Each node has three children named like its states. The same names serve as looks and as
        // buttons, so the visible child tells the state and is also what a player can click.
        static string Node(string name, string children) => $$"""
            "{{name}}": { "place": { "Size": [100, 50] }, "BWK_NodeSetting": { "_skillData": "{{name}}", "ChildNodes": [{{children}}], "sliderTemplate": "line",
              "VisibilityStatus": ["Locked", "Open", "Learned"], "Buttons": ["Locked", "Open", "Learned"], "PurchaseAreYouSurePopupName": "popup", "NotEnoughItemsPopupName": "popup", "LockPopUpName": "popup" },
              "children": { "Locked": { "button": {} }, "Open": { "button": {} }, "Learned": { "button": {} } } }
            """;
        Play.Start($$"""
            { "Screen": { "canvas": {}, "BWK_UIManager": {}, "children": { "Tree": { "BWK_SkillTreeManager": { "_inventory": "Bag" }, "children": {
              {{Node("Aim", "\"@Hunt\"")}}, {{Node("Run", "\"@Hunt\"")}}, {{Node("Hunt", "\"@Rest\"")}}, {{Node("Rest", "")}}, {{Node("Fly", "")}}
            } } } } }
            """, saves,
            Skill("Aim", "\"_RequiredItems\": { \"Medal\": 2, \"Crown\": 1 }"), Skill("Run", "\"_IsCompleted\": true"), Skill("Hunt", "\"description\": \"Both\""), Skill("Rest", "\"_IsLocked\": true"),
            Skill("Fly", "\"_IsLocked\": true"), ("assets/Bag", """{ "BWK_Inventory": {} }"""), ("assets/Config/ItemDatabaseConfig", """{ "BWK_ItemDatabaseConfig": { "itemDatabase": { "Medal": { "Name": "Medal" }, "Crown": { "Name": "Crown" } } } }"""),
            ("templates/line", """{ "place": {}, "slider": {}, "BWK_NodeSlider": { "slider": "" } }"""),
            ("templates/popup", """{ "BWK_UIElement": { "texts": ["1", "2", "3"], "buttons": "Yes" }, "children": { "1": { "text": "" }, "2": { "text": "" }, "3": { "text": "" }, "Yes": { "button": {} } } }"""));
        Play.Frame(2);
        // A misspelt name in the content above would show up here, not as a puzzling failure
        // later.
        Assert.Empty(Content.Check());
        Bag.AddItem("Medal", medals);
        Bag.AddItem("Crown", crowns);
    }

    static SceneObject Node(string name) => Tree.Object.Find(name)!;

    /// <summary>The one look that each node has.</summary>
    static string Looks => string.Join(' ', Tree.Object.GetAllBelow<BWK_NodeSetting>().Select(node => node.Object.Children.Single(look => look.Active).Name));

    /// <summary>
    /// The popup opened last is at the end of the list. Earlier ones stay open, so two presses give
    /// two popups.
    /// </summary>
    static Toolkit.BWK_UIElement Press(string name)
    {
        Node(name).Children.Single(look => look.Active).Get<Button>()!.Click();
        return Toolkit.BWK_UISpawner.GetspawnedUIsWithTag("Popup")[^1];
    }

    /// <summary>
    /// Aim costs 2 medals and 1 crown. The first case has just that, and each of the others has
    /// plenty of one item and too little of the other, so nothing may be taken.
    /// </summary>
    [Theory]
    [InlineData(2, 1, true)]
    [InlineData(9, 0, false)]
    [InlineData(1, 9, false)]
    public void Skills_are_paid_whole_or_not_at_all(int medals, int crowns, bool learned)
    {
        Start(medals: medals, crowns: crowns);
        Assert.Equal("Open Learned Locked Locked Locked", Looks);
        // Hunt needs Aim and Run, but Run is learned from the start, so only Aim is named.
        Assert.Equal(["Hunt", "Both", "First learn Aim"], Press("Hunt").texts.Select(text => text.Value));

        // The player has two questions open for the same skill and says yes to both. The second
        // must neither take the items again nor bring the amounts below zero.
        var (first, second) = (Press("Aim"), Press("Aim"));
        Assert.Equal("2 Medals and 1 Crown", first.texts[2].Value);
        foreach (var question in new[] { first, second }) question.buttons[0].Click();
        // Opening the next node takes a while, so the looks are compared only after 60 frames.
        Play.Frame(60);
        Assert.Equal(learned ? "Learned Learned Open Locked Locked" : "Open Learned Locked Locked Locked", Looks);
        Assert.Equal(learned ? (0, 0) : (medals, crowns), (Bag.GetQuantity("Medal"), Bag.GetQuantity("Crown")));
    }

    [Fact]
    public void A_price_in_items_that_dont_exist_is_found()
    {
        Play.Start("{}", null, ("assets/Aim", """{ "BWK_SkillData": { "_RequiredItems": { "Medal": 2, "Corwn": 1 } } }"""),
            ("assets/Config/ItemDatabaseConfig", """{ "BWK_ItemDatabaseConfig": { "itemDatabase": { "Medal": {}, "Crown": {} } } }"""));
        // The message gives line and column counted from one: the quote before Corwn is the 54th
        // character of the text above. Changing that text moves the number.
        Assert.Equal("content/assets/Aim.json:1:54: no item is called 'Corwn'; did you mean 'Crown'?", Assert.Single(Content.Check()));
    }

    /// <summary>Whoever has a purse of his own takes the price out of it.</summary>
    [Fact]
    public void Without_an_inventory_others_hear_what_a_skill_costs()
    {
        // The bag is empty, so with an inventory Aim would be refused. Without one it is learned,
        // and the price is announced item by item in the order it is written.
        Start();
        Tree._inventory = null;
        var told = new List<string>();
        // Listening to Hunt and Rest as well shows that learning Aim opens only the next node and
        // not the one behind it.
        foreach (var name in (string[])["Aim", "Hunt", "Rest"])
        {
            var node = Node(name).Get<BWK_NodeSetting>()!;
            node.RemoveItemsEvent += (item, amount) => told.Add($"{amount} {item}");
            node.OnSkillUnlocked += () => told.Add($"{name} opens");
        }
        Press("Aim").buttons[0].Click();
        Play.Frame(60);
        Assert.Equal(["2 Medal", "1 Crown", "Hunt opens"], told);
    }

    [Fact]
    public void What_was_learned_stays_and_can_be_asked_for_while_the_tree_is_hidden()
    {
        var saves = Shop.Saves();
        Start(saves);
        // The two calls learn Aim and then Hunt, although the bag is empty: this way costs
        // nothing. Run is passed over because it is learned already.
        Tree.UnlockNextAvailableSkill();
        Tree.UnlockNextAvailableSkill();
        Play.Frame(60);
        Assert.Equal("Learned Learned Learned Open Locked", Looks);

        Start(saves);
        var tree = Tree;
        Assert.Equal("Learned Learned Learned Open Locked", Looks);
        // The last unlocking is played again: Hunt looks open and Rest locked for a while, and
        // then both return to their real state. Only the looks go back.
        tree.AnimationLastUnlock();
        Play.Frame(2);
        Assert.Equal("Learned Learned Open Locked Locked", Looks);
        Play.Frame(60 * 5);
        Assert.Equal("Learned Learned Learned Open Locked", Looks);

        // Hidden nodes can't show anything, yet the skill counts as learned at once. The looks
        // catch up when the tree is active again.
        tree.Object.Active = false;
        tree.UnlockSkillByName("Rest");
        Assert.Equal(["Aim", "Run", "Hunt", "Rest"], tree.Completed.Select(skill => skill.name));
        tree.Object.Active = true;
        Assert.Equal("Learned Learned Learned Learned Locked", Looks);
    }
}
