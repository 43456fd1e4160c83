/*
 * A table of the shapes a part can have: each entry ties a name and its written form to limits on
 * its numbers and points and to the call that builds it on a Sculptor. Find picks the entry by
 * name, Check holds a Part against its limits, and Build reads the numbers by position. Build
 * counts nothing itself, so Check belongs before it: tube, for one, takes Path[0] and Path[1]
 * outright.
 */
namespace Brindle;

/// <summary>The kinds of parts there are, with how they are written.</summary>
sealed record Shapes(string Name, string Form, (int Least, int Most) Sizes, (int Least, int Each) Points, Action<Sculptor, Part> Build)
{
    /// <summary>
    /// The positions in Build must follow the order in Form. A second index is what stands in for a
    /// number left out: a ball with the single radius 2 gets 2, 2, 2. Points of (3, 2) means at
    /// least three points with exactly two numbers each, and default means none.
    /// </summary>
    static readonly Shapes[] all =
    [
        new("box", "box PAINT width height depth [bevel] [top]", (3, 5), default, (s, p) => s.Box(new(p[0], p[1], p[2]), p[3, .02f], p[4, 1], p.Gaps)),
        new("ball", "ball PAINT radius, or three radii", (1, 3), default, (s, p) => s.Ball(new(p[0], p[1, p[0]], p[2, p[0]]))),
        new("leaves", "leaves PAINT size count radius, or three radii", (3, 5), default, (s, p) => s.Leaves(p[0], (int)p[1], new(p[2], p[3, p[2]], p[4, p[2]]))),
        new("floor", "floor PAINT width depth [tile] [edge]", (2, 4), default, (s, p) => s.Floor(p[0], p[1], p[2], p[3, .02f])),
        new("waves", "waves PAINT width height depth step [round 1]", (4, 5), default, (s, p) => s.Waves(p[0], p[1], p[2], p[3], p[4] > 0)),
        new("turned", "turned PAINT [sides]: radius height, ...", (0, 1), (2, 2), (s, p) => s.Turned((int)p[0, 12], p.Outline)),
        new("slab", "slab PAINT width [bevel] [aside]: ahead up, ...", (1, 3), (3, 2), (s, p) => s.Slab(p[0], p[1, .01f], p[2], true, p.Outline)),
        new("plate", "plate PAINT depth [bevel] [aside]: x y, ...", (1, 3), (3, 2), (s, p) => s.Slab(p[0], p[1, .01f], p[2], false, p.Outline)),
        new("hull", "hull PAINT [bevel]: x z, ... | height [wide] [deep] [x z], ...", (0, 1), (3, 2), (s, p) => s.Hull(p[0], p.Outline, p.Levels)) { Levels = true },
        new("beam", "beam PAINT thick [wide]: x y z, ...", (1, 2), (2, 3), (s, p) => s.Beam(p[0], p[1, p[0]], p.Path)),
        new("rod", "rod PAINT radius [radius at its end] [sides]: x y z, ...", (1, 3), (2, 3), (s, p) => s.Rod(p[0], p[1, p[0]], (int)p[2, 8], p.Path)),
        new("tube", "tube PAINT radius [radius at its end] [sides]: x y z, x y z", (1, 3), (2, 3), (s, p) => s.Tube(p[0], p[1, p[0]], 0, (int)p[2, 14], p.Path[0], p.Path[1])),
        new("pipe", "pipe PAINT radius hole [sides]: x y z, x y z", (2, 3), (2, 3), (s, p) => s.Tube(p[0], p[0], p[1], (int)p[2, 20], p.Path[0], p.Path[1])),
        new("loft", "loft PAINT [sides] [squareness]: [BONE] x y z wide deep, ...", (0, 2), (2, 5), (s, p) => s.Loft((int)p[0, 12], p[1, 2], p.Points)),
        new("shell", "shell PAINT [sides] [squareness]: [BONE] x y z wide deep from to, ...", (0, 2), (2, 7), (s, p) => s.Shell((int)p[0, 12], p[1, 2], p.Points)),
        new("use", "use MODEL", (0, 0), default, (_, _) => { }),       // see MeshBuilder
    ];

    /// <summary>
    /// The name must match exactly, including case.
    /// </summary>
    public static Shapes Find(string name) =>
        all.FirstOrDefault(shape => shape.Name == name) ?? throw new FormatException($"there is no shape '{name}'" + Nearest.Hint(name, all.Select(shape => shape.Name)));

    /// <summary>Whether levels follow its outline.</summary>
    bool Levels { get; init; }

    public void Check(Part part)
    {
        // A shape without points needs the count of 0 checked as well, since a point without
        // numbers would match its Each of 0. Levels are refused unless the shape has them; a hull
        // needs two or more, each with one to five numbers.
        var fits = part.Sizes.Length >= Sizes.Least && part.Sizes.Length <= Sizes.Most && part.Points.Length >= Points.Least
            && (Points.Least > 0 || part.Points.Length == 0) && part.Points.All(point => point.Numbers.Length == Points.Each)
            && (Levels ? part.Levels.Length >= 2 && part.Levels.All(level => level.Length is >= 1 and <= 5) : part.Levels.Length == 0);
        if (!fits) throw new FormatException($"expected {Form}");
    }
}
