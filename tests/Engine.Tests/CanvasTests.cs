/*
 * Checks the layout, text, looks and clicks of canvases without a window. Show puts the given
 * objects under a canvas of 1280 by 720 and fails if the content has problems; tests then find
 * objects by name and compare their Edges. The middle of the screen is 0, 0 and up is positive, so
 * the edges lie at 640 and 360. Canvas.Size, Scenes and Input are static, and a change to a place
 * shows in Edges only after another frame.
 */
namespace Brindle.Tests;

public class CanvasTests
{
    /// <summary>A canvas with these objects below it, and one frame to lay them out.</summary>
    static void Show(string objects, params (string Path, string Text)[] files)
    {
        // Set before the start, because another test may have left a different size.
        Canvas.Size = new(1280, 720);
        Play.Start($$"""{ "Screen": { "canvas": {}, "children": { {{objects}} } } }""", files: files);
        Play.Frame(2);
        Assert.Empty(Content.Problems);
    }

    static SceneObject Named(string name) => Scenes.Named(name)!;

    /// <summary>Left, lower, right and upper edge on the screen.</summary>
    static (float, float, float, float) Edges(string name)
    {
        var (item, place) = (Named(name), Named(name).Get<Place>()!);
        // From the object's own point back to its lower left corner; without a pivot, that point
        // is the middle. The room is added unscaled, so this holds only for objects that are
        // neither scaled nor turned.
        var low = item.ToWorld(new(-(place.Pivot ?? new(.5f)) * place.Room, 0));
        return (MathF.Round(low.X, 2), MathF.Round(low.Y, 2), MathF.Round(low.X + place.Room.X, 2), MathF.Round(low.Y + place.Room.Y, 2));
    }

    /// <summary>
    /// A wide or tall anchor takes the parent's length and adds Size to it: 1280 - 64 = 1216, so
    /// 608 to each side. A lineup without a size fits its children: 30 + 10 + 60 and twice 5 of Pad
    /// make 110. Inactive children don't count, and a child that fills its parent doesn't widen it:
    /// 20 + 30 = 50.
    /// </summary>
    [Theory]
    [InlineData("""{ "place": { "Anchor": "top left", "At": [32, -24], "Size": [100, 50] } }""", -608, 286, -508, 336)]
    [InlineData("""{ "place": { "Anchor": "bottom wide", "At": [0, 24], "Size": [-64, 50] } }""", -608, -336, 608, -286)]
    [InlineData("""{ "place": { "Anchor": "right tall", "Size": [100, -20] } }""", 540, -350, 640, 350)]
    [InlineData("""{ "place": { "Pivot": [0, 0], "At": [10, 10], "Size": [100, 50] } }""", 10, 10, 110, 60)]
    [InlineData("""{ "lineup": { "Direction": "Row", "Gap": 10, "Pad": [5, 7] }, "children": { "A": { "place": { "Size": [30, 20] } }, "B": { "place": { "Size": [60, 40] } } } }""", -55, -27, 55, 27)]
    [InlineData("""{ "lineup": { "Direction": "Column", "Gap": 10 }, "children": { "A": { "place": { "Size": [30, 20] } }, "B": { "place": { "Size": [60, 40] } }, "Off": { "active": false, "place": { "Size": [600, 400] } } } }""", -30, -35, 30, 35)]
    [InlineData("""{ "children": { "A": { "place": { "Anchor": "left", "At": [20, 0], "Size": [30, 20] } }, "B": { "place": { "Anchor": "fill", "Size": [-10, -10] } } } }""", -25, -10, 25, 10)]
    public void Elements_stand_where_anchors_and_content_say(string element, float left, float low, float right, float high)
    {
        Show($"\"It\": {element}");
        Assert.Equal((left, low, right, high), Edges("It"));
    }

    [Fact]
    public void Rows_share_out_their_room_whatever_the_window_is_like()
    {
        Show("""
            "Row": { "place": { "Anchor": "wide", "Size": [-80, 100] }, "lineup": { "Direction": "Row", "Gap": 20, "Align": "Fill" }, "children": {
              "Fixed": { "place": { "Size": [200, 0] } }, "One": { "place": { "Grow": 1 } }, "Two": { "place": { "Grow": 3 } } } },
            "Grid": { "place": { "Anchor": "top wide", "Size": [-80, 0] }, "lineup": { "Direction": "Grid", "Gap": 0, "Cell": [400, 10] },
              "children": { "a": {}, "b": {}, "c": {}, "d": {} } }
            """);
        // The row is 1280 - 80 = 1200 wide. Less 200 for Fixed and two gaps of 20, it has 960 to
        // share 1 to 3: 240 and 720. Three cells of 400 fit into the grid, so the fourth begins
        // the second line.
        Assert.Equal((-600, -50, -400, 50), Edges("Fixed"));
        Assert.Equal((-380, -50, -140, 50), Edges("One"));
        Assert.Equal((-120, -50, 600, 50), Edges("Two"));
        Assert.Equal((-600, 340, -200, 350), Edges("d"));

        // Now the row is 880 wide and has 640 to share, 160 and 480, while Fixed keeps its 200.
        // Only two cells fit side by side, so the fourth is the second of its line.
        Canvas.Size = new(960, 720);
        Play.Frame();
        Assert.Equal((-440, -50, -240, 50), Edges("Fixed"));
        Assert.Equal((-40, -50, 440, 50), Edges("Two"));
        Assert.Equal((-40, 340, 360, 350), Edges("d"));
    }

    [Fact]
    public void What_is_moved_stays_moved_and_rows_take_their_own_back_when_they_change()
    {
        Show("""
            "Free": { "place": { "Anchor": "top", "At": [0, -50], "Size": [10, 10] } },
            "Row": { "lineup": { "Direction": "Row", "Gap": 0 }, "children": { "A": { "place": { "Size": [100, 10] } }, "B": { "place": { "Size": [100, 10] } } } }
            """);
        Named("Free").MoveLocalTo(new(30, 100, 0), .5f);
        Named("A").MoveLocalTo(new(-50, 200, 0), .5f);
        Play.Frame(40);
        Assert.Equal((25, 95, 35, 105), Edges("Free"));
        // Moving writes back into At, which here counts from the top of the screen to the upper
        // edge of the element: 105 - 360 = -255.
        Assert.Equal(new(30, -255), Named("Free").Get<Place>()!.At);
        Assert.Equal((-100, 195, 0, 205), Edges("A"));

        // A change of order makes the row lay out its children anew, so A loses the place that it
        // was moved to. Free stands in no row and returns only because its At is set.
        Named("A").Index = 1;
        Named("Free").Get<Place>()!.At = new(0, -50);
        Play.Frame();
        Assert.Equal((0, -5, 100, 5), Edges("A"));
        Assert.Equal((-5, 300, 5, 310), Edges("Free"));

        // Under its new parent, A keeps its place on the screen, and the row closes up around B.
        var (before, item) = (Named("A").Position, Named("A"));
        item.Parent = Named("Screen");
        Play.Frame();
        Assert.Equal(before, item.Position);
        Assert.Equal((-50, -5, 50, 5), Edges("B"));
    }

    [Fact]
    public void Text_is_measured_and_wrapped_without_a_window_and_shrinks_rather_than_run_out_of_its_place()
    {
        Show("""
            "Wide": { "text": "Harbour at dusk" },
            "Bold": { "text": "Harbour <b>at</b> <color=#12B000>dusk</color>" },
            "Wrapped": { "place": { "Size": [100, 0] }, "text": { "Value": "Harbour at dusk, once more", "Wrap": true } },
            "Small": { "place": { "Size": [50, 20] }, "text": "Harbour at dusk" },
            "Strange": { "text": "1 < 2 > 1" }
            """);
        var wide = Named("Wide").Get<Place>()!.Room;
        Assert.InRange(wide.X, 130, 145);                   // as a browser measures it in Inter SemiBold, 18 pixels
        // A line is 1.25 times as high as the letters' 18 pixels; the three wrapped lines below
        // make 67.5.
        Assert.Equal(22.5f, wide.Y);
        Assert.InRange(Named("Bold").Get<Place>()!.Room.X, wide.X, wide.X + 3);
        var wrapped = Named("Wrapped").Get<Text>()!.Writing;
        // The space at which a line breaks stays at the end of that line.
        Assert.Equal(["Harbour at ", "dusk, once ", "more"], wrapped.Lines.Select(line => string.Concat(wrapped.Letters.Slice(line.First, line.Count).Select(letter => letter.Sign))));
        Assert.Equal(67.5f, Named("Wrapped").Get<Place>()!.Room.Y);
        Assert.Equal(50 / wide.X, Named("Small").Get<Text>()!.Shrink, .001f);
        // All nine signs are there: what stands between < and > is dropped only if it is a tag.
        Assert.Equal(9, Named("Strange").Get<Text>()!.Writing.Letters.Count);
    }

    [Fact]
    public void A_still_screen_allocates_nothing_and_moves_nothing()
    {
        Show(string.Join(",", Enumerable.Range(0, 50).Select(i => $$"""
            "Row {{i}}": { "lineup": { "Direction": "Row" }, "children": { "Icon": { "image": {} }, "Text": { "text": "Row {{i}}" }, "Go": { "button": {}, "image": "panel" } } }
            """)));
        // Lets everything that is made once be made before counting.
        Play.Frame(60);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play.Frame(60);
        // 600 bytes in 60 frames are 10 a frame, less than the smallest object takes, so nothing
        // may be allocated in every frame.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 600);
    }

    [Fact]
    public void What_has_parts_fades_as_a_whole()
    {
        Show("""
            "Group": { "group": { "Alpha": 0.5 }, "image": {}, "children": { "Part": { "image": {}, "group": { "Alpha": 0.5 }, "children": { "Deeper": { "image": {} } } } } },
            "Alone": { "group": { "Alpha": 0.5 }, "image": {} }
            """);
        // Group has parts, so it is drawn between two marks and faded once, with its own image at
        // 1 inside. Within it no second pair is opened: Part hands its 0.5 down to Deeper. Alone
        // has no parts and needs no marks.
        Assert.Equal(["Screen 1", "Group 0.5 begins", "Group 1", "Part 0.5", "Deeper 0.5", "Group 0.5 ends", "Alone 0.5"], Display.Now.Items.Select(item =>
            FormattableString.Invariant($"{item.Place.Object.Name} {item.Alpha}") + item.Mark switch { Display.Mark.GroupBegins => " begins", Display.Mark.GroupEnds => " ends", _ => "" }));
    }

    [Fact]
    public void Looks_take_over_what_their_variants_dont_change()
    {
        Show("\"It\": { \"image\": \"point done\" }", ("assets/styles/game", """
            { "Styles": { "Colors": { "amber": "#ff8000" }, "Looks": {
              "point": { "Top": "amber/50", "Radius": 8, "Hover": { "Radius": 9 }, "Variants": { "done": { "Edge": "white" } } } } } }
            """));
        var look = Named("It").Get<Image>()!.Look!;
        // The variant adds only the edge; the colour, with its 50 percent as alpha, and the radius
        // come from the look itself. The 9 belongs to Hover and must not show in Normal.
        Assert.Equal((new Vector4(1, 128 / 255f, 0, .5f), Vector4.One, 8f), (look.Normal.Top, look.Normal.Edge, look.Normal.Radius));
        Assert.Contains("there is no look 'pint'; did you mean 'point'?", Assert.Throws<FormatException>(() => Look.Parse("pint")).Message);
    }

    [Fact]
    public void Popups_lie_above_all_and_outlive_their_scene()
    {
        Show("\"Below\": { \"place\": { \"Size\": [200, 200] }, \"button\": { \"OnClick\": \"@Screen.Destroy\" } }",
            ("templates/popup", """{ "canvas": { "Order": 100 }, "children": { "Ok": { "place": { "Size": [100, 100] }, "button": {} } } }"""),
            ("scenes/Next", """{ "Screen": { "canvas": { "Order": 50 }, "children": { "Cover": { "place": "fill", "button": {} } } } }"""));
        var popup = Template.Find("popup")!.Make();
        // Has to come before the next scene is loaded, or the popup would go with the old one.
        popup.Keep();
        var clicks = 0;
        popup.GetBelow<Button>()!.OnClick += () => clicks++;
        Scenes.Load("Next");
        Play.Frame(3);
        // Cover fills the screen at order 50, under the popup's 100. The one click counts only if
        // the popup has outlived the change and gets the mouse first.
        Input.Press(Key.MouseLeft);
        Play.Frame();
        Input.Release(Key.MouseLeft);
        Play.Frame();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void What_was_closed_answers_no_more_in_the_same_frame()
    {
        Show("\"Window\": { \"children\": { \"Pay\": { \"place\": { \"Size\": [200, 200] }, \"button\": {} } } }");
        var (pay, paid) = (Scenes.Only<Button>()!, 0);
        pay.OnClick += () =>
        {
            paid++;
            pay.Object.Parent!.Destroy();
        };
        // No frame runs between the two clicks, so the button has to refuse the second one by
        // itself.
        pay.Click();
        pay.Click();
        Assert.Equal(1, paid);
    }

    [Fact]
    public void Letters_that_the_games_font_lacks_come_from_another()
    {
        Play.Start("""{ "Screen": { "canvas": {}, "children": { "One": { "text": "Avenue 12" }, "Other": { "text": { "Value": "<b>Avenue</b> 12" } } } } }""");
        Play.Frame(2);
        // Puts the file of Thin under the name Runes, so both names have to give letters of the
        // same width.
        File.WriteAllBytes(Path.Combine(Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "content-of-test", "fonts")).FullName, "Runes.ttf"), Typeface.Of("Thin").File);
        var (one, other) = (Scenes.Named("One")!.Get<Text>()!, Scenes.Named("Other")!.Get<Text>()!);
        var own = one.Measure(0);
        one.Lettering = new() { Face = "Thin" };
        other.Lettering = Lettering.Body.In("Runes");
        Assert.Equal(one.Measure(0), other.Measure(0));
        // The text was measured in its old lettering first, so an answer kept from then would show
        // here.
        Assert.NotEqual(own, other.Measure(0));
        // A name without a font file changes nothing, and null leads back to the very same Body.
        Assert.Same(Lettering.Body, other.Lettering.In("Others").In(null));
    }
}
