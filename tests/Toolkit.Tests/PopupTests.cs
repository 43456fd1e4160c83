/*
 * Plays small scenes written as JSON and checks what a player would meet: popups, text boxes and
 * settings. Start builds a screen and its templates, Spawn opens a popup on it and Click presses a
 * button by its name, while the settings test brings its own scene, Menu. The tests move on by
 * Play.Frame, so the frame counts between two steps decide how far an animation has come when it
 * is checked.
 */
using Brindle.Toolkit;
namespace Brindle.Tests;

public class PopupTests
{
    /// <summary>
    /// The names in texts and buttons are those of the children, and their order is the order in
    /// which a spawn's values are handed out: Price is second and gets "300". The confirmation
    /// template has to be called as in Start's list of files, without "templates/".
    /// </summary>
    const string Popup = """
        { "BWK_UIElement": { "texts": ["Title", "Price"], "buttons": "Buy", "closeButtons": "Close", "askForCloseConfirmation": true,
            "confirmationTemplateName": "popups/Sure", "confirmationTexts": "Really?",
            "OpenAnimation": { "slide": true, "fade": true, "delay": 0.5 }, "CloseAnimation": { "zoom": true } },
          "children": { "Title": { "text": "" }, "Price": { "text": "" }, "Buy": { "button": {} }, "Close": { "button": {} } } }
        """;
    const string Sure = """
        { "BWK_UIElement": { "texts": "Question", "buttons": ["Yes", "No"] }, "children": { "Question": { "text": "" }, "Yes": { "button": {} }, "No": { "button": {} } } }
        """;

    /// <summary>
    /// The manager's fields come as JSON text and are put into the scene as they are, so they need
    /// double quotes.
    /// </summary>
    static BWK_UIManager Start(string manager = "{}")
    {
        // With two dollar signs only double braces are a hole; of the three braces after manager,
        // the last belongs to the JSON.
        Play.Start($$"""{ "Screen": { "canvas": 0, "Diary": {}, "BWK_UIManager": {{manager}} } }""", files: [
            ("templates/popups/Node", Popup), ("templates/popups/Sure", Sure), ("templates/popups/Plain", "{}"), ("templates/notices/Hint", """{ "BWK_UIElement": { "uiType": "TextBox", "texts": "" }, "text": "" }""")]);
        Play.Frame();
        // A complaint about the content ends the test here, before it can show up as a puzzling
        // result further on.
        Assert.Empty(Content.Check());
        return Scenes.Only<BWK_UIManager>()!;
    }

    /// <summary>
    /// The first test reads the offset of 40 back as the X of the popup's place.
    /// </summary>
    static BWK_UIElement Spawn(BWK_UIManager manager, params List<Action?> actions)
    {
        manager.SpawnPopupWithName(("popups/Node", null, new(40, 0, 0), true), (["Health", "300"], [], actions));
        // Takes the last one of the list, so it relies on new popups being added at its end.
        return BWK_UISpawner.GetspawnedUIsWithTag("Popup")[^1];
    }

    static void Click(BWK_UIElement element, string button) => element.Object.Find(button)!.Get<Button>()!.Click();

    [Fact]
    public void A_popup_comes_filled_and_goes_when_the_player_agrees()
    {
        var bought = 0;
        var popup = Spawn(Start(), () => bought++);
        Click(popup, "Buy");
        Assert.Equal(("300", 1), (popup.texts[1].Value, bought));

        var (place, group) = (popup.Get<Place>()!, popup.Get<CanvasGroup>()!);
        // After 25 frames the delay of 0.5 still holds the popup at the beginning of its slide,
        // 720 away in Y, unseen and not interactable. Another 35 are enough for delay and
        // animation together.
        Play.Frame(25);
        Assert.Equal((new(40, -720), 0, false), (place.At, group.Alpha, group.Interactable));
        Play.Frame(35);
        Assert.Equal((new(40, 0), 1, true), (place.At, group.Alpha, group.Interactable));

        Click(popup, "Close");
        var question = popup.Object.Children[^1].Get<BWK_UIElement>()!;
        Assert.Equal("Really?", question.texts[0].Value);
        Click(question, "No");
        Play.Frame(60);
        // The variable still holds its reference, so this can only be true because the element's
        // own == counts a destroyed one as null. That is how these tests tell destroyed from
        // merely closed.
        Assert.True(question == null && popup.IsOpen);

        Click(popup, "Close");
        Click(popup.Object.Children[^1].Get<BWK_UIElement>()!, "Yes");
        Play.Frame(10);
        // Ten frames are in the middle of the zoom, so the scale has to lie between its ends; a
        // popup that vanished at once would fail here.
        Assert.InRange(popup.Object.LocalScale.X, .1f, .9f);
        Play.Frame(30);
        Assert.True(popup == null);
        Assert.Empty(BWK_UISpawner.GetAllspawnedUIs());
    }

    [Fact]
    public void A_popup_that_is_opened_while_it_closes_stays()
    {
        var popup = Spawn(Start());
        Play.Frame(70);
        popup.ForceClose();
        // By the first test's measure, this is halfway through the closing zoom. Open then has to
        // bring scale and alpha back, and the end of the interrupted closing must not switch the
        // popup off later.
        Play.Frame(10);
        popup.Open();
        Play.Frame(70);
        Assert.Equal((true, Vector3.One, 1), (popup.Object.Active, popup.Object.LocalScale, popup.Get<CanvasGroup>()!.Alpha));

        // ForceClose leaves the popup inactive but existing, unlike the Close button in the first
        // test, after which it was gone. Only Destroy removes it here.
        popup.ForceClose();
        Play.Frame(40);
        Assert.False(popup.Object.Active);
        BWK_UISpawner.Destroy(popup);
        Play.Frame();
        Assert.True(popup == null);
    }

    /// <summary>
    /// Of three notices asked for at once, most is how many appear: a limit or a fixed pool of 2
    /// refuses the third, while a pool that may expand shows all 3.
    /// </summary>
    [Theory]
    [InlineData("{ 'maxTextBoxLimit': 2 }", 2)]
    [InlineData("{ 'poolTextBoxes': true, 'textBoxTemplates': 'notices/Hint', 'textBoxPoolSize': 2 }", 2)]
    [InlineData("{ 'poolTextBoxes': true, 'expandPoolSize': true }", 3)]
    public void Notices_go_by_themselves_and_leave_room_for_others(string manager, int most)
    {
        var screen = Start(manager.Replace('\'', '"'));
        // Later rounds show that the notices which have gone free their places; otherwise the
        // second round would find no room.
        for (var round = 0; round < 3; round++)
        {
            for (var i = 0; i < 3; i++) screen.SpawnTextboxWithName(("notices/Hint", null, default), (["Reload!"], []), 1);
            Assert.Equal(most, Scenes.All<BWK_UIElement>().Count(notice => notice.texts[0].Value == "Reload!"));
            // With most at 2 that is one warning in each round, not one more every time, so Heard
            // has to hand out only what came since it was last asked.
            Assert.Equal(3 - most, Play.Heard().Count(line => line == "WARNING Max TextBox limit reached"));
            Play.Frame(61);
            Assert.Empty(Scenes.All<BWK_UIElement>());
        }
    }

    [Fact]
    public void Higher_popups_stand_before_lower_ones_and_new_ones_before_old_ones()
    {
        var screen = Start();
        var first = Spawn(screen);
        var second = Spawn(screen);
        Assert.Equal([first.Object, second.Object], screen.Object.Children);
        // The new order is seen at the next spawn: third goes behind second, its equal, in the
        // list, but ahead of first with its 1. The last child is the one that stands in front.
        first.order = 1;
        var third = Spawn(screen);
        Assert.Equal([second.Object, third.Object, first.Object], screen.Object.Children);

        // A template that doesn't exist is only logged, whereas Plain exists but has no
        // BWK_UIElement, and that throws.
        screen.SpawnPopupWithName(("popups/Nowhere", null, default, true), ([], [], []));
        Assert.Equal(["ERROR Prefab not found: popups/Nowhere"], Play.Heard());
        Assert.Throws<ArgumentException>(() => screen.SpawnPopupWithName(("popups/Plain", null, default, true), ([], [], [])));
        Assert.Equal([second.Object, third.Object, first.Object], screen.Object.Children);       // nothing stays that can't be closed
    }

    /// <summary>
    /// Loudness and Music are both named Volume; the optionalParameter keeps their values apart.
    /// </summary>
    const string Menu = """
        {
          "Screen": { "canvas": 0, "BWK_UIManager": { "settingsManager": { "settingsUI": "@Menu", "versionTexts": "@Version" } }, "children": {
            "Version": { "text": "" },
            "Menu": { "active": false, "BWK_UIElement": { "uiType": "Settings", "closeAction": "Close", "closeButtons": "Back" }, "children": {
              "Back": { "button": {} },
              "Sound": { "toggle": { "OffMark": "Off" }, "ButtonSetting": { "name": "Audio", "button": "", "boolValue": true }, "children": { "Off": {} } },
              "Loudness": { "slider": {}, "text": "", "SliderSetting": { "name": "Volume", "slider": "", "floatValue": 100, "valueText": "" } },
              "Music": { "slider": {}, "SliderSetting": { "name": "Volume", "slider": "", "floatValue": 100, "optionalParameter": "MusicVolume" } },
              "Name": { "text": "", "TextInput": {}, "Diary": {}, "TextSetting": { "name": "Name", "input": "", "stringValue": "Nobody", "StringEvent": "Diary.Note" } } } } } }
        }
        """;

    [Fact]
    public void Settings_reach_the_game_at_once_and_again_at_the_next_start()
    {
        var saves = Play.Folder("saves");
        Play.Start(Menu, saves);
        Play.Frame();
        var (screen, menu) = (Scenes.Only<BWK_UIManager>()!, Scenes.Only<BWK_UIElement>()!);
        // The menu is inactive and hasn't been opened yet, so the defaults have to reach the mixer
        // without it: 100 becomes 0.
        Assert.Equal((false, 0, 0), (menu.Object.Active, Mixer.Get("GlobalVolume"), Mixer.Get("MusicVolume")));

        screen.SwitchSettings();
        menu.Object.Find("Loudness")!.Get<Slider>()!.Value = 75;
        menu.Object.Find("Music")!.Get<Slider>()!.Value = 50;
        // Both values fit 0.8 for each step below 100: 25 steps make -20, and 50 make -40.
        Assert.Equal((-20, -40), (Mixer.Get("GlobalVolume"), Mixer.Get("MusicVolume")));
        // Flips the toggle whatever it was. Sound off takes the global volume to -80 and leaves
        // the music's alone.
        menu.Object.Find("Sound")!.Get<Toggle>()!.On ^= true;
        Assert.Equal((-80, -40), (Mixer.Get("GlobalVolume"), Mixer.Get("MusicVolume")));
        var name = menu.Object.Find("Name")!;
        name.Get<Text>()!.Value = "Ada";
        name.Get<TextInput>()!.OnDone.Raise("Ada");
        Assert.Equal(["Name Nobody", "Name Ada"], Play.Heard());
        Click(menu, "Back");
        Assert.False(menu.Object.Active);
        screen.SwitchSettings();
        Assert.True(menu.Object.Active);

        // The same folder makes this the next start of the same game; elements found before belong
        // to the old scene and have to be looked up again.
        Play.Start(Menu, saves);
        Play.Frame();
        menu = Scenes.Only<BWK_UIElement>()!;
        Assert.Equal(("Name Ada", "Ada"), (Play.Heard().Single(), menu.Object.Find("Name")!.Get<Text>()!.Value));
        Assert.Equal((-80, -40), (Mixer.Get("GlobalVolume"), Mixer.Get("MusicVolume")));
        // Loudness still says 75 although the mixer is at -80: switching the sound off doesn't
        // overwrite the slider's value, which is why switching it on gives -20 again.
        Assert.Equal((75, "75", true), (menu.Object.Find("Loudness")!.Get<Slider>()!.Value, menu.Object.Find("Loudness")!.Get<Text>()!.Value, menu.Object.Find("Sound/Off")!.Active));
        Scenes.Only<BWK_UIManager>()!.OpenSettingsMenu();
        menu.Object.Find("Sound")!.Get<Toggle>()!.On ^= true;
        Assert.Equal(-20, Mixer.Get("GlobalVolume"));
        Assert.Empty(Content.Problems);
    }
}
