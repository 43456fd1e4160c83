/*
 * Run first measures the whole tree, then places it. Measure goes down with the width on offer and
 * comes back with the size each place asks for, kept in Want; Arrange then goes down again, and
 * Stand gives each child its Room and position from Want and the Room of its parent. The order
 * matters: measuring also adds missing places and refreshes their parts, which arranging takes for
 * granted. Line and ArrangeLine, like Grid and ArrangeGrid, must share out room by the same rules.
 */
namespace Brindle;

/// <summary>Finds every element's place: sizes from the leaves up, places from the screen down.</summary>
static class Layout
{
    /// <summary>Without a size, the root is as large as its content.</summary>
    public static void Run(Place root, Vector2? size)
    {
        root.FindParts();
        // The root counts as in line, so its own anchor is ignored; an endless width lets its
        // content be as wide as it likes.
        Measure(root, size?.X ?? float.PositiveInfinity, inLine: true);
        root.Room = size ?? root.Want;
        Arrange(root);
    }

    /// <summary>An object below a canvas always has a place, if only to hold others.</summary>
    static Place? PlaceOf(SceneObject item)
    {
        if (!item.ActiveInScene) return null;
        var place = item.Place ?? item.Add<Place>();
        place.FindParts();
        return place.Shown ? place : null;
    }

    // ---- Sizes

    /// <summary>How large a place wants to be, when it may be so wide.</summary>
    static Vector2 Measure(Place place, float width, bool inLine)
    {
        // In a line or grid the parent decides the size, so wide and tall count only for places at
        // their own anchor. Inset is zero or less: of 300 units, a wide place with a Size.X of -20
        // gets 280.
        var (wide, tall) = inLine ? (false, false) : (place.Anchor.Wide, place.Anchor.Tall);
        var pad = place.Lineup?.Pad ?? default;
        if (wide) width += place.Inset.X;
        else if (place.Size.X > 0) width = place.Size.X;
        var content = Content(place, width - 2 * pad.X) + 2 * pad;
        return place.Want = new(
            place.Size.X > 0 && !wide ? place.Size.X : content.X,
            place.Size.Y > 0 && !tall ? place.Size.Y : content.Y);
    }

    static Vector2 Content(Place place, float width)
    {
        var size = Vector2.Zero;
        foreach (var element in place.Elements) size = Vector2.Max(size, element.Measure(width));
        if (place.Scroll is { } scroll)                 // what it shows may be larger
        {
            // The children are still measured, because Arrange needs their Want, but their size
            // does not count for this place.
            Loose(place, scroll.Sideways ? float.PositiveInfinity : width);
            return size;
        }
        return Vector2.Max(size, place.Lineup switch
        {
            null => Loose(place, width),
            { Direction: Direction.Grid } grid => Grid(place, grid, width),
            { } line => Line(place, line, width),
        });
    }

    /// <summary>Room for everything that stands at its own anchor.</summary>
    static Vector2 Loose(Place place, float width)
    {
        var size = Vector2.Zero;
        foreach (var child in place.Object.ChildSpan)
            if (PlaceOf(child) is { } item) size = Vector2.Max(size, Reach(item, Measure(item, width, inLine: false)));
        return size;
    }

    /// <summary>
    /// An offset from the middle needs room on both sides, as the middle stays where it is: 100
    /// wide and 10 aside asks for 120, at an edge only 110. A wide or tall place adds its inset
    /// back.
    /// </summary>
    static Vector2 Reach(Place item, Vector2 want)
    {
        var (anchor, away) = (item.Anchor, Vector2.Abs(item.At));
        return new(want.X + (anchor.Wide ? -item.Inset.X : anchor.Point.X == .5f ? 2 * away.X : away.X),
            want.Y + (anchor.Tall ? -item.Inset.Y : anchor.Point.Y == .5f ? 2 * away.Y : away.Y));
    }

    static Vector2 Line(Place place, Lineup line, float width)
    {
        var (row, size, count, shares) = (line.Direction == Direction.Row, Vector2.Zero, 0, 0f);
        foreach (var child in place.Object.ChildSpan)
        {
            if (PlaceOf(child) is not { } item) continue;
            if (item.Free)
            {
                // A free item takes no room in the line, but Anchor will need its Want.
                Measure(item, width, inLine: false);
                continue;
            }
            count++;
            shares += item.Grow;
            if (!row || item.Grow == 0) Take(Measure(item, width, inLine: true));
        }
        if (row && shares > 0)                          // they come last, since they get what the others leave
        {
            // Taken before the loop, since Take goes on changing size. With a width of 300, a
            // fixed item of 100, two that grow by 1 and 3 and gaps of 8, 184 is left, so they are
            // measured at 46 and 138.
            var left = width - size.X - line.Gap * (count - 1);
            foreach (var child in place.Object.ChildSpan)
                if (PlaceOf(child) is { Free: false, Grow: > 0 } item) Take(Measure(item, left * item.Grow / shares, inLine: true));
        }
        var gaps = line.Gap * Math.Max(count - 1, 0);
        return size + (row ? new Vector2(gaps, 0) : new(0, gaps));

        void Take(Vector2 want) => size = row ? new(size.X + want.X, MathF.Max(size.Y, want.Y)) : new(MathF.Max(size.X, want.X), size.Y + want.Y);
    }

    static Vector2 Grid(Place place, Lineup grid, float width)
    {
        var count = 0;
        foreach (var child in place.Object.ChildSpan)
            if (PlaceOf(child) is { } item)
            {
                Measure(item, grid.Cell.X, inLine: !item.Free);
                if (!item.Free) count++;
            }
        var columns = Columns(grid, width, count);
        var rows = (count + columns - 1) / columns;
        // The last column and row have no gap after them. An empty grid has no rows and gets a
        // negative height here, which Content raises to zero.
        return new(columns * (grid.Cell.X + grid.Gap) - grid.Gap, rows * (grid.Cell.Y + grid.Gap) - grid.Gap);
    }

    /// <summary>
    /// One gap is added to the width because n columns have only n - 1 gaps: 316 wide with cells of
    /// 100 and gaps of 8 gives 324 / 108 = 3. The .01 makes up for rounding, and the 1000 keeps an
    /// endless width within an int.
    /// </summary>
    static int Columns(Lineup grid, float width, int count) =>
        Math.Clamp((int)MathF.Min((width + grid.Gap + .01f) / (grid.Cell.X + grid.Gap), 1000), 1, Math.Max(count, 1));

    // ---- Places

    static void Arrange(Place place)
    {
        var lineup = place.Lineup;
        place.Control?.Show();
        foreach (var child in place.Object.ChildSpan)
            if (child.Place is { Shown: true } item && (lineup == null || item.Free)) Anchor(place, item);
        if (lineup is { Direction: Direction.Grid }) ArrangeGrid(place, lineup);
        else if (lineup != null) ArrangeLine(place, lineup);
        // Only now does each child have its Room, from which its own children are placed.
        foreach (var child in place.Object.ChildSpan)
            if (child.Place is { Shown: true } item) Arrange(item);
    }

    static void Anchor(Place place, Place item)
    {
        var (anchor, room) = (item.Anchor, place.Room);
        var size = new Vector2(anchor.Wide ? room.X + item.Inset.X : item.Want.X, anchor.Tall ? room.Y + item.Inset.Y : item.Want.Y);
        if (item.Part is { } part) size.X = part * room.X;
        // The same share is used for the room and, without a pivot, for the item itself: at the
        // right, its right edge meets that of the room. With a Part it starts at the left unless
        // Along says otherwise.
        var point = new Vector2(item.Along ?? (item.Part != null ? 0 : anchor.Wide ? .5f : anchor.Point.X), anchor.Tall ? .5f : anchor.Point.Y);
        var corner = place.Low + point * room - (item.Pivot ?? point) * size;
        if (place.Scroll is { } scroll && scroll.Holds(item)) corner = scroll.Shift(place, item, size, corner);
        item.Stand(corner + item.Origin * size, size, inLine: false);
    }

    static void ArrangeLine(Place place, Lineup line)
    {
        var row = line.Direction == Direction.Row;
        var room = place.Room - 2 * line.Pad;
        var (length, across) = row ? (room.X, room.Y) : (room.Y, room.X);
        var (count, shares, taken, foot) = (0, 0f, 0f, 0f);
        foreach (var child in place.Object.ChildSpan)
        {
            if (child.Place is not { InLine: true } item) continue;
            count++;
            shares += item.Grow;
            if (item.Grow == 0) taken += row ? item.Want.X : item.Want.Y;
            if (line.Align == Across.Base) foot = MathF.Max(foot, Foot(item));
        }
        if (count == 0) return;
        var (gap, left) = (line.Gap, length - taken - line.Gap * (count - 1));
        // Three items of 60 in 300 with gaps of 8 leave 104, so each gap becomes 8 + 52 = 60. When
        // something grows, it takes what is left instead.
        if (line.Spread && count > 1 && shares == 0) gap += MathF.Max(left, 0) / (count - 1);
        // If the items are too long, left is negative, and Center lets them stick out equally at
        // both ends.
        var at = shares > 0 || line.Spread ? 0 : line.Pack switch { Across.Center => left / 2, Across.End => left, _ => 0 };
        foreach (var child in place.Object.ChildSpan)
        {
            if (child.Place is not { InLine: true } item) continue;
            var own = row ? item.Want.X : item.Want.Y;
            if (item.Grow > 0) own = MathF.Max(left * item.Grow / shares, 0);
            var wide = line.Align == Across.Fill ? across : row ? item.Want.Y : item.Want.X;
            // For Base, each item moves down until its letters stand as low as the lowest foot in
            // the line.
            var aside = line.Align switch { Across.Center => (across - wide) / 2, Across.End => across - wide, Across.Base => foot - Foot(item), _ => 0 };
            Put(place, item, line.Pad + (row ? new Vector2(at, aside) : new(aside, at)), row ? new(own, wide) : new(wide, own));
            at += own + gap;
        }
    }

    static void ArrangeGrid(Place place, Lineup grid)
    {
        var count = 0;
        foreach (var child in place.Object.ChildSpan)
            if (child.Place is { InLine: true }) count++;
        // Must be the same width less padding that Grid was measured with, or the rows may break
        // elsewhere than was planned.
        var columns = Columns(grid, place.Room.X - 2 * grid.Pad.X, count);
        var index = 0;
        foreach (var child in place.Object.ChildSpan)
        {
            if (child.Place is not { InLine: true } item) continue;
            var (row, column) = Math.DivRem(index++, columns);
            Put(place, item, grid.Pad + new Vector2(column, row) * (grid.Cell + new Vector2(grid.Gap)), grid.Cell);
        }
    }

    /// <summary>So far right of and below the upper left corner.</summary>
    static void Put(Place place, Place item, Vector2 away, Vector2 size)
    {
        // Y grows upwards here while away counts downwards: with Low.Y -100, a room 200 high,
        // away.Y 10 and a height of 40, the corner is at 50 and the top at 90, 10 below the upper
        // edge.
        var corner = new Vector2(place.Low.X + away.X, place.Low.Y + place.Room.Y - away.Y - size.Y);
        item.Stand(corner + item.Origin * size, size, inLine: true);
    }

    /// <summary>From its top to the feet of its letters.</summary>
    static float Foot(Place item)
    {
        // The first text counts, taken to stand in the middle of the height; an item without one
        // stands on its lower edge.
        foreach (var element in item.Elements)
            if (element is Text text) return (item.Want.Y - text.Writing.Size.Y) / 2 + text.Writing.Lettering.Size * Typeface.Baseline;
        return item.Want.Y;
    }
}
