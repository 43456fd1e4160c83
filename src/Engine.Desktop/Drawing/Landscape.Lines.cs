/*
 * Turns the thin lines of meshes into strips of two triangles in the landscape's beds. Tie moves a
 * piece's lines into the world, picks each one's bed by its middle and notes runs of them as
 * strands. Spin then writes four vertices for one stored line, behind those of the bed's corners,
 * so the corners must be complete by then.
 */
namespace Brindle.Desktop;

sealed partial class Landscape
{
    const float Aslant = .4f;                                   // of a joint's width is seen, usually

    static readonly Vector3[] sides = [Vector3.UnitY, Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitX, -Vector3.UnitZ, -Vector3.UnitY];
    static readonly int[] ends = [0, 1, 2, 2, 1, 3];            // of a line's corners: two at each end

    /// <summary>Lines lie where their middle is.</summary>
    void Tie(in Plan plan)
    {
        var stretch = Stretched(plan.Place).X;
        // Grouped so that alike lines follow each other and share a strand. This width only
        // decides how far off they are drawn: .01 stretched by 2 counts as .008 with a facing, yet
        // .02 is stored.
        foreach (var alike in plan.Mesh.Lines.GroupBy(line => (line.Near, line.Far, Width: line.Width * stretch * (line.Facing == default ? 1 : Aslant))))
            foreach (var line in alike)
            {
                var (from, to) = (Vector3.Transform(line.From, plan.Place), Vector3.Transform(line.To, plan.Place));
                var bed = Find((from + to) / 2, plan, 4);
                var facing = line.Facing == default ? default : Vector3.Normalize(Vector3.TransformNormal(line.Facing, plan.Place));
                // Start counts lines but Count counts indices: three alike lines in one bed give
                // 18. This comes before the line is added, or Start would be one too high.
                if (bed.Strands.Count > 0 && bed.Strands[^1] is var last && last.Piece == plan.Piece && (last.Near, last.Far, last.Width) == alike.Key) bed.Strands[^1] = last with { Count = last.Count + ends.Length };
                else bed.Strands.Add(new(plan.Piece, bed.Lines.Count, ends.Length, line.Near, line.Far, alike.Key.Width));
                bed.Lines.Add(line with { From = from, To = to, Width = line.Width * stretch, Color = Tinted(line.Color, plan), Facing = facing });
            }
    }

    /// <summary>Makes its four corners, each end lit by itself.</summary>
    static void Spin(Bed bed, int i, Cells cells, Func<Vector3, Vector3, (float Open, Vector3 Lamplight)> lit)
    {
        var (line, first) = (bed.Lines[i], bed.Corners.Count + i * 4);
        var facing = line.Facing != default || bed.Backdrop ? line.Facing : sides.MaxBy(side => cells.Open((line.From + line.To) / 2, side));      // it may stand in a wall
        for (var end = 0; end < 2; end++)
        {
            var at = end == 0 ? line.From : line.To;
            var (open, lamplight) = lit(at, facing);
            var corner = new Corner(at, Vector3.Normalize(line.To - line.From), line.Color) { Open = open, Within = line.Facing };
            // Both vertices lie on the same point, and only the sign of the width tells the sides
            // apart.
            for (var side = 0; side < 2; side++) bed.Vertices[first + end * 2 + side] = new(corner, lamplight, side == 0 ? line.Width : -line.Width);
        }
    }
}
