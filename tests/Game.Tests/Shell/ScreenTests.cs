/*
 * Opens each gallery scene at four widths and reports texts and buttons that overlap, leave the
 * screen or don't fit their room. Screens supplies the scene names, and for each of them the test
 * sets the canvas, runs the scene for 120 frames and lets Look go through what is on display. Look
 * measures with BoxOf and compares the boxes by Meets and IsWithin. The problems of all widths are
 * gathered first, so one failure lists them together.
 */
namespace Brindle.Tests;

/// <summary>Looks at every screen of the gallery in windows of all usual shapes.</summary>
public class ScreenTests
{
    readonly record struct Box(string Name, Vector2 Low, Vector2 High)
    {
        /// <summary>
        /// Boxes may share up to one unit: with one ending at 100, a neighbour that begins at 99
        /// doesn't meet it, but one that begins at 98 does.
        /// </summary>
        public bool Meets(Box other) => Low.X < other.High.X - 1 && other.Low.X < High.X - 1 && Low.Y < other.High.Y - 1 && other.Low.Y < High.Y - 1;
        public bool IsWithin(Vector2 half) => Low.X >= -half.X - 1 && Low.Y >= -half.Y - 1 && High.X <= half.X + 1 && High.Y <= half.Y + 1;
    }

    public static TheoryData<string> Screens
    {
        get
        {
            Play.Real();
            return [.. Content.List("scenes").Where(name => name.StartsWith("gallery/") || name == "Gallery")];
        }
    }

    [Theory, MemberData(nameof(Screens))]
    public void Nothing_overlaps_or_runs_out_of_its_place(string scene)
    {
        var problems = new List<string>();
        foreach (var width in new[] { 1280, 1152, 1680, 960 })
        {
            Canvas.Size = new(width, Canvas.Height);
            Play.Real(scene);
            Play.Frame(120);
            problems.AddRange(Look().Select(problem => $"{width} wide: {problem}"));
        }
        Canvas.Size = new(1280, Canvas.Height);
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    /// <summary>
    /// The problems are found while the result is being read, so it has to be read before another
    /// scene is shown.
    /// </summary>
    internal static IEnumerable<string> Look()
    {
        var half = Canvas.Size / 2;
        var all = new Box("the screen", -half, half);       // what is wholly outside is meant to be
        var (texts, buttons) = (new List<Box>(), new List<Box>());
        foreach (var item in Display.Now.Items)
        {
            if (item.Mark != Display.Mark.None || item.Alpha <= 0 || item.Clip != 0) continue;
            if (item.Place.Object.Get<Text>() is { Value: not "", Color.A: > 0 } text)
            {
                // A text is measured by its writing as shrunk, not by its room, so the empty part
                // of a wide room may lie under something else.
                var box = BoxOf(item, text.Writing.Size * text.Shrink);
                if (text.Shrink < .97f) yield return $"{box.Name} has too little room for '{text.Value}'";
                if (text.Writing.Size.Y > item.Place.Room.Y + 1) yield return $"{box.Name} is too low for '{text.Value}'";
                texts.Add(box);
            }
            if (item.Place.Control is Button) buttons.Add(BoxOf(item, item.Place.Room));
        }
        // A box partly outside is a problem. One that doesn't meet the screen at all is passed
        // over.
        foreach (var box in texts.Concat(buttons))
            if (!box.IsWithin(half) && box.Meets(all)) yield return $"{box.Name} leaves the screen";
        // Texts are compared with texts and buttons with buttons, because a label rightly lies on
        // its button. With j below i each pair comes up once.
        foreach (var boxes in new[] { texts, buttons })
            for (var i = 0; i < boxes.Count; i++)
                for (var j = 0; j < i; j++)
                    if (boxes[i].Meets(boxes[j])) yield return $"{boxes[i].Name} and {boxes[j].Name} overlap";
    }

    static Box BoxOf(in Display.Item item, Vector2 size)
    {
        var middle = item.Place.Low + item.Place.Room / 2;
        // A pose that mirrors exchanges the corners, so the lower and higher values are sorted out
        // afterwards.
        var (a, b) = (Vector2.Transform(middle - size / 2, item.Pose), Vector2.Transform(middle + size / 2, item.Pose));
        return new(item.Place.Object.ToString(), Vector2.Min(a, b), Vector2.Max(a, b));
    }
}
