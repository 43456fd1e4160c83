/*
 * Drives a canvas with made-up pointer and key input and checks which buttons answer. Show puts
 * objects, written as JSON, on a canvas of 1280 by 720 and empties the log. Click and Tap then
 * spread press and release over separate frames, and a button made by Button logs "text NAME "
 * when it is clicked. Play.Heard returns what was logged since it was last called, so the order of
 * calls matters and a second look finds only what is new. Places count from the middle of the
 * canvas, with y upwards.
 */
namespace Brindle.Tests;

/// <summary>What the player does on a canvas with pointer and keys.</summary>
public class TouchTests
{
    /// <summary>
    /// Covers -50 to 50 both ways around the middle of its parent. Buttons with this place lie
    /// exactly on top of one another, on which several tests rely.
    /// </summary>
    const string Box = "\"place\": { \"At\": [0, 0], \"Size\": [100, 100] }";

    /// <summary>
    /// What is passed as more lands inside the braces of "button", behind OnClick, and so has to
    /// begin with a comma.
    /// </summary>
    static string Button(string name, string more = "") =>
        $$""" "{{name}}": { {{Box}}, "button": { "OnClick": "Target.Either('{{name}}')" {{more}} }, "Target": {} } """;

    /// <summary>
    /// The objects are pasted in as the children of the canvas. Only "panel" is solid; "veil" is a
    /// look that lets the pointer through.
    /// </summary>
    static void Show(string objects)
    {
        Canvas.Size = new(1280, 720);
        Play.Start($$"""{ "Screen": { "canvas": {}, "children": { {{objects}} } } }""",
            files: ("assets/styles/game", """{ "Styles": { "Looks": { "panel": { "Solid": true }, "veil": {} } } }"""));
        Play.Frame(2);
        Assert.Empty(Content.Problems);
        // Throws away what starting has logged, so that a test hears only its own clicks.
        Play.Heard();
    }

    /// <summary>
    /// NaN stands for a release where the button was pressed; any other number moves the pointer
    /// there between press and release.
    /// </summary>
    static void Click(float x = 0, float y = 0, float releasedAt = float.NaN)
    {
        Input.MoveTo(new(x, y));
        Play.Frame();
        Input.Press(Key.MouseLeft);
        Play.Frame();
        if (!float.IsNaN(releasedAt)) Input.MoveTo(new(releasedAt, y));
        Input.Release(Key.MouseLeft);
        Play.Frame();
    }

    static void Tap(Key key)
    {
        Input.Press(key);
        Play.Frame();
        Input.Release(key);
        Play.Frame();
    }

    [Theory]
    [InlineData("", "text Upper ")]
    [InlineData("\"Veil\": { \"place\": \"fill\", \"image\": \"veil\" }", "text Upper ")]
    [InlineData("\"Panel\": { \"place\": \"fill\", \"image\": \"panel\" }", null)]
    [InlineData("\"Panel\": { \"place\": \"fill\", \"image\": \"panel\", \"group\": { \"Blocks\": false } }", "text Upper ")]
    [InlineData("\"Gone\": { \"place\": \"fill\", \"image\": \"panel\", \"group\": { \"Alpha\": 0 } }", "text Upper ")]
    public void The_topmost_button_under_the_pointer_is_clicked_unless_something_solid_covers_it(string above, string? heard)
    {
        // Later children lie above earlier ones, so Upper hides Lower. A cover takes the click
        // only if its look is solid and its group neither lets clicks through nor is invisible.
        Show($"{Button("Lower")}, {Button("Upper")}" + (above == "" ? "" : ", " + above));
        Click(40);
        Assert.Equal(heard == null ? [] : [heard], Play.Heard());
        Assert.True(Canvas.UnderPointer);
        // 60 is outside the buttons, which end at 50.
        Click(60);
        Assert.Empty(Play.Heard());
    }

    [Fact]
    public void Who_still_fires_as_a_page_comes_up_presses_nothing_on_it()
    {
        Show($$""" "Page": { {{Box}}, "entrance": { "Calm": 1 }, "children": { {{Button("Again")}} } } """);
        Click();
        Assert.Empty(Play.Heard());
        // Sixty frames are one second, the calm time that the page asks for.
        Play.Frame(60);
        Click();
        Assert.Equal(["text Again "], Play.Heard());
    }

    [Fact]
    public void A_double_click_presses_nothing_that_took_the_place_of_the_first_button()
    {
        // Claim closes its window as soon as it is pressed, so its own click never comes and the
        // second click falls on Spend, which has just been uncovered. Spend must ignore that one
        // and answer again after 20 more frames, a third of a second.
        Show($$"""{{Button("Spend")}}, "Window": { {{Box}}, "children": { {{Button("Claim", ", \"OnPress\": \"@Window.Active(false)\"")}} } }""");
        Play.Frame(20);
        Click();
        Click();
        Assert.Empty(Play.Heard());
        Play.Frame(20);
        Click();
        Assert.Equal(["text Spend "], Play.Heard());
    }

    [Fact]
    public void Enter_pressed_twice_presses_nothing_that_follows()
    {
        // The same as with the pointer: both buttons listen to Enter, and the second stroke meets
        // Start just after the window over it has closed.
        Show($$"""{{Button("Start", ", \"Key\": \"Enter\"")}}, "Window": { {{Box}}, "children": { {{Button("Claim", ", \"Key\": \"Enter\", \"OnPress\": \"@Window.Active(false)\"")}} } }""");
        Play.Frame(20);
        Tap(Key.Enter);
        Tap(Key.Enter);
        Assert.Empty(Play.Heard());
        Play.Frame(20);
        Tap(Key.Enter);
        Assert.Equal(["text Start "], Play.Heard());
    }

    [Theory, InlineData(false, 2), InlineData(true, 1)]
    public void A_double_click_pays_once(bool costs, int times)
    {
        Show(Button("It", $$""", "Key": "Enter", "Costs": {{(costs ? "true" : "false")}} """));
        // The second press comes about a fifth of a second after the first. A button that costs
        // something ignores it, others take both. The 40 frames at the start keep the round by key
        // apart from the round by pointer.
        foreach (var byKey in (ReadOnlySpan<bool>)[false, true])
        {
            Play.Frame(40);
            for (var i = 0; i < 2; i++, Play.Frame(10))
                if (byKey) Tap(Key.Enter);
                else Click();
            Assert.Equal(times, Play.Heard().Length);
        }
    }

    [Fact]
    public void A_click_begins_and_ends_on_the_same_button()
    {
        Show(Button("It"));
        // The first click leaves the button before release and the second only arrives for it;
        // neither counts. Moving from 0 to 30 stays inside and does.
        Click(0, releasedAt: 200);
        Click(200, releasedAt: 0);
        Assert.Empty(Play.Heard());
        Click(0, releasedAt: 30);
        Assert.Equal(["text It "], Play.Heard());
    }

    [Fact]
    public void A_click_within_one_frame_counts_where_it_was_although_the_pointer_has_gone_on()
    {
        Show(Button("It"));
        // No frame passes between these calls, so the press has to be remembered together with the
        // place where it happened.
        Input.MoveTo(new(10, 0));
        Input.Press(Key.MouseLeft);
        Input.Release(Key.MouseLeft);
        Input.MoveTo(new(200, 0));
        Play.Frame(3);
        Assert.Equal(["text It "], Play.Heard());
        Assert.Equal(new(200, 0), Input.Pointer);
    }

    [Theory]
    [InlineData("", ", \"Interactable\": false")]
    [InlineData(", \"group\": { \"Interactable\": false }", "")]
    [InlineData(", \"active\": false", "")]
    public void What_is_switched_off_cant_be_clicked(string item, string button)
    {
        // Takes off the closing brace of the button's object, adds the item's own setting and
        // closes it again.
        Show(Button("It", button).TrimEnd()[..^1] + item + "}");
        Click();
        // An arrow key would choose the button and Enter would press it, so the way by keys has to
        // be shut as well.
        Tap(Key.Right);
        Tap(Key.Enter);
        Assert.Empty(Play.Heard());
    }

    [Fact]
    public void Keys_press_the_topmost_button_that_nothing_covers()
    {
        Show($$"""
            {{Button("Back", ", \"Key\": \"Escape\"")}},
            "Popup": { "place": "fill", "active": false, "image": "panel", "children": {
              "Close": { "place": { "Anchor": "top", "Size": [50, 50] }, "Target": {}, "button": { "Key": "Escape", "OnClick": ["Target.Either('Close')", "@Popup.Active(false)"] } } } }
            """);
        // Both buttons listen to Escape. The first stroke finds the popup inactive and reaches
        // Back, the second closes the popup, and the third reaches Back again.
        Tap(Key.Escape);
        Scenes.First<Canvas>()!.Object.Find("Popup")!.Active = true;
        Play.Frame();
        Tap(Key.Escape);
        Tap(Key.Escape);
        Assert.Equal(["text Back ", "text Close ", "text Back "], Play.Heard());
    }

    [Fact]
    public void Arrow_keys_lead_from_button_to_button_and_enter_presses()
    {
        Show("\"Row\": { \"lineup\": { \"Direction\": \"Grid\" }, \"place\": { \"Size\": [220, 220] }, \"children\": {"
            + string.Join(",", "ABCD".Select(name => Button(name.ToString()))) + "} }");
        // 220 units hold two buttons of 100 in a row: A B above C D. The first key only enters at
        // A; then right B, down D, left C, up A, and the last one stays at A since nothing lies
        // above. The sixth character of a logged line is the button's name.
        foreach (var key in new[] { Key.Down, Key.Right, Key.Down, Key.Left, Key.Up, Key.Up })
        {
            Tap(key);
            Tap(Key.Enter);
        }
        Assert.Equal("ABDCAA", string.Concat(Play.Heard().Select(line => line[5])));
    }

    [Fact]
    public void Sliders_follow_the_pointer_and_toggles_flip()
    {
        Show("""
            "Volume": { "place": { "At": [0, 100], "Size": [220, 40] }, "slider": { "Max": 10, "Whole": true, "Knob": "Knob", "OnChanged": "Target.Either(5)" }, "Target": {},
              "children": { "Knob": { "place": { "Size": [20, 20] } } } },
            "Bar": { "place": { "At": [0, 100], "Size": [220, 40] }, "slider": {} },
            "Switch": { "place": { "Size": [60, 40] }, "toggle": { "OnMark": "Mark" }, "children": { "Mark": {} } }
            """);
        // The first slider is Volume. Bar lies over it in the same place but has no knob, and it
        // must let the press through.
        var (slider, toggle) = (Scenes.First<Slider>()!, Scenes.First<Toggle>()!);
        Input.MoveTo(new(0, 100));
        Input.Press(Key.MouseLeft);
        Play.Frame();
        Assert.Equal(5, slider.Value);
        // The drag goes on although the pointer has left the slider, and the value stops at Max.
        // The knob of 20 has 220 - 20 = 200 units to travel, so its end is at 100 from the middle.
        Input.MoveTo(new(500, 0));
        Play.Frame();
        Assert.Equal(10, slider.Value);
        Assert.Equal(100, Scenes.Named("Knob")!.LocalPosition.X);
        Input.Release(Key.MouseLeft);
        Play.Frame();
        Click(0, 0);
        Assert.True(toggle.On && toggle.OnMark!.Active);
        Click(0, 0);
        Assert.False(toggle.On || toggle.OnMark!.Active);
    }

    [Fact]
    public void Scrolling_shows_the_rest_and_cuts_off_what_stands_outside()
    {
        Show($$"""
            "List": { "place": { "Size": [100, 150] }, "scroll": {}, "children": { "Content": { "place": "top wide", "lineup": { "Direction": "Column", "Gap": 0 }, "children": {
              {{string.Join(",", "ABCDE".Select(name => Button(name.ToString())))}} } } } }
            """);
        // The list shows 75 to -75, while its five buttons need 500 units.
        Click(0, 30);                                       // A stands from 75 down to -25
        Click(0, -50);
        Click(0, -100);                                     // still B, but cut off
        // Brings the pointer back onto the list before the wheel turns.
        Input.MoveTo(default);
        Play.Frame();
        Input.Turn(-100);
        Play.Frame(60);
        Click(0, -50);
        // At is 0 at the lower end. There the content stands 350 units higher, which puts E from
        // 25 down to -75, under the click at -50.
        Assert.Equal(0, Scenes.First<Scroll>()!.At);

        Input.Turn(100);
        Play.Frame(15);                                     // it still moves
        Tap(Key.MouseLeft);
        Assert.Equal("ABEB", string.Concat(Play.Heard().Select(line => line[5])));
        Input.Turn(-100);
        Play.Frame(60);

        Input.Press(Key.MouseLeft);                         // dragging scrolls and presses nothing
        Play.Frame();
        Input.MoveTo(new(0, -150));
        Play.Frame();
        Input.Release(Key.MouseLeft);
        Play.Frame();
        // Dragging down by 100 of the 350 hidden units moves away from the lower end by that
        // share.
        Assert.Equal(100 / 350f, Scenes.First<Scroll>()!.At, .001f);
        Assert.Empty(Play.Heard());
    }

    [Fact]
    public void Typing_goes_into_the_text_and_presses_no_buttons()
    {
        Show($$"""{{Button("R", ", \"Key\": \"R\"")}}, "Name": { "place": { "At": [0, 200], "Size": [200, 40] }, "text": "Ro", "TextInput": { "MaxLength": 5 } }""");
        var done = "";
        Scenes.First<TextInput>()!.OnDone += text => done = text;
        Click(0, 200);
        // "Ro" has room for three more letters, so it becomes "Robin"; Back then leaves "Robi".
        // While the field is being typed in, R must not press its button, but after Enter it does
        // again.
        Input.Type("bin Hood");
        Tap(Key.R);
        Tap(Key.Back);
        Tap(Key.Enter);
        Assert.Equal("Robi", done);
        Assert.Empty(Play.Heard());
        Tap(Key.R);
        Assert.Equal(["text R "], Play.Heard());
    }

    [Fact]
    public void Links_in_a_text_are_clicked()
    {
        Show("""
            "Terms": { "text": "Read the <link=\"terms\">terms of use</link>\nor <link=\"out\">leave</link>" }
            """);
        Scenes.First<Text>()!.OnLink += Log.Say;
        // The first click meets the link in the upper line, the second the one in the lower line,
        // and the third plain words, which must report nothing.
        Click(40, 10);
        Click(10, -10);
        Click(-80, 10);
        Assert.Equal(["terms", "out"], Play.Heard());
    }

    [Fact]
    public void Longer_texts_have_headings_lists_and_links()
    {
        Show("""
            "Policy": { "place": { "Size": [400, 0] }, "lineup": { "Direction": "Column", "Align": "Fill", "Gap": 0 },
              "Markdown": { "Source": "# Privacy\n\nWe keep **nothing**.\n- no names\n\n[More](https://quillmoor.example/?a=1) about it" } }
            """);
        var policy = Scenes.First<Markdown>()!;
        Play.Frame();
        Assert.Equal(["Privacy", "We keep nothing.\n•  no names", "More about it"], policy.Object.GetAllBelow<Text>().Select(text => string.Concat(text.Writing.Letters.Select(letter => letter.Sign))));
        policy.OnLink += Log.Say;
        var last = policy.Object.Children[^1];
        // The text is 400 wide and starts 200 left of its middle, so 190 to the left lies on the
        // first word, the link.
        Click(last.Position.X - 190, last.Position.Y);
        Assert.Equal(["https://quillmoor.example/?a=1"], Play.Heard());
    }

    [Fact]
    public void Icons_fly_to_their_target_and_letters_appear_one_by_one()
    {
        Show("""
            "Purse": { "place": "top right" },
            "Coins": { "Flight": { "Target": "@Purse", "OnFirst": "Target.Either('first')", "OnLast": "Target.Either('last')" }, "Target": {} },
            "Radio": { "text": "", "Typewriter": { "LettersPerSecond": 10, "OnShown": "Target.Either('shown')" }, "Target": {} }
            """);
        var coins = Scenes.First<Flight>()!;
        coins.Play();
        Play.Frame(20);
        Assert.All(coins.Flocks[0][..4], bird => Assert.True(bird.Size > 0 && bird.At != bird.From, "one sees them fly"));
        Scenes.Named("Coins")!.Active = false;              // the level's end waits for the last one all the same
        Play.Frame(41);
        Assert.Equal(["text first ", "text last "], Play.Heard());

        var writer = Scenes.First<Typewriter>()!;
        writer.Show("Hello");
        Play.Frame(20);
        // Twenty frames are a third of a second, at 10 letters per second 3 whole letters. After
        // 40 frames all five are out and OnShown has been called.
        Assert.Equal(3, writer.Get<Text>()!.Shown);
        Play.Frame(20);
        // An empty text has nothing to wait for but still reports that it is shown, one frame
        // later and not at once.
        writer.Show("");
        Assert.Equal(["text shown "], Play.Heard());
        Play.Frame();
        Assert.Equal(["text shown "], Play.Heard());
    }

    [Fact]
    public void A_canvas_in_the_world_stands_where_its_owner_does_unless_something_hides_it()
    {
        // The text first closes the children and the canvas object that Show has opened, and
        // leaves "Wall" open for Show's last braces to close.
        Show($$"""
            } },
            "Eye": { "tag": "MainCamera", "at": [0, 1, 0], "Camera": { "FieldOfView": 90 } },
            "Guard": { "at": [0, 1, -2], "turn": 90, "children": { "Mark": { "at": [0, 0, 1], "canvas": { "World": true, "HiddenBy": "all" }, "children": { {{Button("Knife")}} } } } },
            "Wall": { "active": false, "at": [0, 1, -1], "collider": "box 4 4 0.1", "children": {
            """);
        // The guard's quarter turn brings Mark one metre to the right. With 90 degrees, half the
        // height, 360 units, covers 2 metres at that distance, hence 180 for one.
        Click(180);                                         // two metres ahead, a metre has 180 units
        Click(180 + 40);
        // The button is 100 wide: 40 from its middle still hits, 50 no longer does.
        Click(180 + 50);
        Scenes.Named("Guard")!.Position += Vector3.UnitX;
        Play.Frame();
        Click(360);
        // The wall starts inactive, so the search must include such objects. It then stands
        // between the eye and the mark, and the last click stays unheard.
        Scenes.First<Collider>(inactive: true)!.Object.Active = true;
        Play.Frame(2);
        Click(360);
        Assert.Equal(["text Knife ", "text Knife ", "text Knife "], Play.Heard());
    }
}
