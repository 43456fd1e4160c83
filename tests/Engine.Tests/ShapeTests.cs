/*
 * Checks what the model language yields by measuring the built triangles instead of comparing them
 * with stored ones. The geometry tests hand a line of that language to Build, which parses it,
 * adds it to a new MeshBuilder and returns the finished mesh; they then look at its volume, bones,
 * grain coordinates or lines. The test of mistakes goes another way: it starts a game with a
 * faulty asset, has the content checked and compares the list of problems.
 */
namespace Brindle.Tests;

public class ShapeTests
{
    static readonly Dictionary<string, Paint> paints = new() { ["wood"] = new(Color.White), ["board"] = new(Color.White, Grain: Grain.Wood) };

    [Theory]
    [InlineData("box wood 1 2 3 .1", 6)]
    [InlineData("box wood 1 2 3 .1 mirror x turn 30 at 5 0 0", 12)]
    [InlineData("ball wood 1", 4.19f)]
    [InlineData("turned wood 24: 1 0, 1 1, .5 1, .5 .5", 2.75f)]
    [InlineData("slab wood 2 .02: 0 0, 2 0, 2 1, 1 1, 1 2, 0 2", 6)]
    [InlineData("plate wood .5: 0 0, 0 1, 1 0", .25f)]
    [InlineData("hull wood: -1 -1, 1 -1, 1 1, -1 1 | 0, 1 .5", 2.33f)]
    [InlineData("beam wood .1 .2: 0 0 0, 0 0 -5", .1f)]
    [InlineData("tube wood 1 1 24: 0 0 0, 3 0 0", 9.42f)]
    [InlineData("pipe wood 1 .5 24: 0 0 0, 0 0 1", 2.36f)]
    [InlineData("rod wood .5 .5 24: 0 0 0, 0 2 0", 2.09f)]
    [InlineData("loft wood 24 2: 0 0 0 1 1, 0 1 0 1 1, 0 2 0 1 1", 6.28f)]
    [InlineData("shell wood 24 2: 0 0 0 1 1 -90 90, 0 1 0 1 1 -90 90, 0 2 0 1 1 0 90", 2.36f)]
    [InlineData("waves wood 4 2 .2 .5", .84f)]
    public void Every_shape_is_closed_looks_outwards_and_holds_what_it_should(string part, float volume)
    {
        var mesh = Build(part);
        foreach (var one in (Mesh[])[mesh, mesh.Coarse!])
        {
            // Over a closed surface the triangles' cross products add up to zero, and a sixth of
            // face · a.At is the signed volume of the tetrahedron between triangle and origin. The
            // turned part, for instance, is a cylinder of 3.14 less a hole of π · .25 · .5 = .39,
            // hence 2.75.
            var (sum, space) = (Vector3.Zero, 0f);
            for (var i = 0; i < one.Triangles.Length; i += 3)
            {
                var (a, b, c) = (one.Corners[one.Triangles[i]], one.Corners[one.Triangles[i + 1]], one.Corners[one.Triangles[i + 2]]);
                var face = Vector3.Cross(b.At - a.At, c.At - a.At);
                (sum, space) = (sum + face, space + Vector3.Dot(face, a.At) / 6);
                // The slightly negative bound lets triangles without area pass.
                Assert.True(Vector3.Dot(face, a.Normal) > -1e-4f, $"A normal looks inwards at {a.At}.");
            }
            Assert.True(sum.Length() < 1e-3f, $"There is a hole towards {sum}.");
            // Flat facets cut into round shapes, so the fine mesh may lose a tenth of the volume
            // and the coarse one four tenths.
            Assert.InRange(space, volume * (one == mesh ? .9f : .6f), volume * 1.1f);
        }
    }

    [Fact]
    public void Parts_hang_on_their_bones_and_hands_are_built_on_both_sides()
    {
        // The plain name "hand" gives null here; only handR and handL exist, so the part has to
        // land on both.
        static (int, Vector3)? Bones(string name) => name switch { "chest" => (1, new(0, 1, 0)), "handR" => (2, new(.5f, 0, 0)), "handL" => (3, new(-.5f, 0, 0)), _ => null };
        var mesh = Build("box wood .2 .2 .2 on hand at .1 0 0", Bones);
        // Distinct keeps the order of first appearance, so the right side must come first.
        Assert.Equal([2, 3], mesh.Corners.Select(corner => corner.Bone).Distinct());
        // Positions count from the bone, without its own .5: a box of .2 at .1 spans 0 to .2, and
        // its mirror image -.2 to 0.
        Assert.All(mesh.Corners, corner => Assert.InRange(corner.At.X * (corner.Bone == 2 ? 1 : -1), -.001f, .201f));

        var sleeve = Build("loft wood: chest 0 0 0 .1 .1, hand 0 0 0 .1 .1", Bones);
        Assert.Equal([1, 2, 3], sleeve.Corners.Select(corner => corner.Bone).Distinct().Order());
        Assert.All(sleeve.Corners, corner => Assert.InRange(corner.At.Length(), 0, .2f));
    }

    [Theory]
    [InlineData("box board 2 .1 .03 0"), InlineData("box board .1 2 .03 0"), InlineData("box board .03 .1 2 0 turn 40"), InlineData("beam board .1: 0 0 0, 0 0 -2")]
    public void Wood_has_its_grain_along_boards_however_they_lie(string part)
    {
        var within = Build(part).Corners.Select(corner => corner.Within).ToArray();
        // X runs along the grain: the 2 metres must show up there whichever axis the board was
        // given them on, turned or not.
        Assert.Equal(2, within.Max(at => at.X) - within.Min(at => at.X), .01f);
        Assert.Equal(.1f, Math.Max(within.Max(at => at.Y) - within.Min(at => at.Y), within.Max(at => at.Z) - within.Min(at => at.Z)), .01f);
    }

    [Theory]
    [InlineData("rod wood .01: 0 0 0, 3 4 0, 3 9 0", 2, true, true)]            // however it lies
    [InlineData("box wood .05 2 .05", 1, false, true)]
    [InlineData("box wood .02 1 .02 near", 1, true, false)]
    [InlineData("box wood 4 .1 .3 row 3 0 0 .31", 6, true, true)]              // joints, on both sides
    [InlineData("box wood 1 .06 .02 row 3 0 .08 0", 3, false, true)]            // one looks through between them
    [InlineData("rod wood .1: 0 0 0, 0 4 0", 0, false, false)]
    [InlineData("rod #ffffff80 .01: 0 0 0, 0 4 0", 0, false, false)]
    public void What_is_thin_can_be_drawn_as_lines_instead(string part, int lines, bool near, bool far)
    {
        var mesh = Build(part);
        // With 0 lines the expected sequence is empty, so a single line would fail the test.
        Assert.Equal(Enumerable.Repeat((near, far), lines), mesh.Lines.Select(line => (line.Near, line.Far)));
        Assert.Equal(near, mesh.Without(Thinness.Thread, Thinness.Board).Length < mesh.SolidTriangles.Length);
    }

    [Fact]
    public void Mistakes_in_models_are_found_with_their_place()
    {
        Play.Start("{}", files:
        [
            ("assets/crate", """{ "ModelAsset": { "Parts": ["box wod 1 1 1", "boks #ffffff 1 1 1", "box #ffffff 1 1", "use crat", "use crate"], "Paints": { "wood": "#ffffff glossy" } } }"""),
        ]);
        Content.Check();
        const string file = "content/assets/crate.json:1:";
        // Columns count from 1 and point at the opening quote of the faulty string. The order is
        // that of finding, not of place, and the comparison depends on it.
        Assert.Equal(
        [
            file + "46: there is no shape 'boks'; did you mean 'box'?",
            file + "68: expected box PAINT width height depth [bevel] [top]",
            file + "133: a paint has no 'glossy', only a colour, its gloss, 'vary', 'worn' and 'grain'",
            file + "29: there is no paint 'wod'; there is none",
            file + "87: there is no model 'crat'; did you mean 'crate'?",
            file + "99: 'crate' contains itself",
        ], Content.Problems);
    }

    static Mesh Build(string part, Func<string, (int, Vector3)?>? bones = null)
    {
        Play.Start("{}");
        var mesh = new MeshBuilder(bones).Add([Part.Parse(part)], paints).Finish();
        // A part that was misread would leave a message, and the test should fail here rather than
        // on a puzzling measurement.
        Assert.Empty(Play.Heard());
        return mesh;
    }
}
