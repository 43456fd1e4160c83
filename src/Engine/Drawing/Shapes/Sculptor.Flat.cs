namespace Brindle;

sealed partial class Sculptor
{
    const float Sheet = .1f;                                    // thinner boxes are sheets

    const float Wall = .5f;                                     // thicker boxes hide what is in them

    static readonly float[] both = [-1, 1];

    readonly List<(Matrix4x4 Inside, Vector3 Half)> walls = [];

    /// <summary>Whether a wall hides all of it, as the backs of shutters.</summary>
    bool IsWithin(Vertex a, Vertex b, Vertex c)
    {
        const float Skin = .003f;
        foreach (var (inside, half) in walls)
        {
            bool Holds(Vector3 at)
            {
                at = Vector3.Abs(Vector3.Transform(at, inside) - half with { X = 0, Z = 0 });
                return at.X < half.X - Skin && at.Y < half.Y - Skin && at.Z < half.Z - Skin;
            }
            if (Holds(a.At) && Holds(b.At) && Holds(c.At)) return true;
        }
        return false;
    }

    /// <summary>Stands on its place. Faces, edges and corners share points whose normals belong to the faces, so edges look round.</summary>
    /// <param name="gaps">To its neighbours: from afar they would only flicker, and are closed.</param>
    public void Box(Vector3 size, float bevel, float top, Vector3 gaps = default)
    {
        FollowBox(size, bevel, top, gaps);
        if (coarse) size += gaps;
        var half = size / 2;
        var thin = MathF.Min(size.X, MathF.Min(size.Y, size.Z));
        bevel = coarse ? 0 : MathF.Min(bevel, thin * .45f);
        var edge = Paint with { Color = Lighter(Paint.Color, Paint.Worn) };
        if (thin > Wall && top == 1 && Bone == 0 && Paint.Color.A == 1 && Matrix4x4.Invert(Place, out var inside)) walls.Add((inside, half));

        Vertex On(int face, Vector3 side)
        {
            var (at, normal) = (half - new Vector3(bevel), Vector3.Zero);
            (at[face], normal[face]) = (half[face], side[face]);
            at *= side;
            var narrow = float.Lerp(1, top, at.Y / size.Y + .5f);
            return new(new(at.X * narrow, at.Y + half.Y, at.Z * narrow), normal, Bone);
        }
        for (var a = 0; a < 3; a++)
        {
            var (b, c) = ((a + 1) % 3, (a + 2) % 3);
            Vector3 Side(float x, float y, float z)
            {
                var side = Vector3.Zero;
                (side[a], side[b], side[c]) = (x, y, z);
                return side;
            }
            if (coarse && thin < Sheet && size[a] > thin) continue;                          // from afar, windows and boards are their two large sides
            foreach (var s in both)
            {
                Quad(On(a, Side(s, -1, -1)), On(a, Side(s, 1, -1)), On(a, Side(s, 1, 1)), On(a, Side(s, -1, 1)), Paint);
                if (bevel == 0) continue;
                foreach (var t in both) Quad(On(a, Side(s, t, -1)), On(a, Side(s, t, 1)), On(b, Side(s, t, 1)), On(b, Side(s, t, -1)), edge);
                if (a == 0) foreach (var t in both) foreach (var u in both) Triangle(On(0, new(s, t, u)), On(1, new(s, t, u)), On(2, new(s, t, u)), edge);
            }
        }
    }

    /// <summary>Only its upper side. Paved, each slab has a tint of its own, with dark lines between them; from afar it is one surface.</summary>
    public void Floor(float width, float depth, float tile, float edge)
    {
        Vertex At(float x, float z) => new(new(x, 0, z), Vector3.UnitY, Bone);
        if (tile == 0 || coarse)
        {
            Quad(At(-width / 2, -depth / 2), At(width / 2, -depth / 2), At(width / 2, depth / 2), At(-width / 2, depth / 2), Paint);
            return;
        }
        var (across, along) = (Math.Max(1, (int)MathF.Round(width / tile)), Math.Max(1, (int)MathF.Round(depth / tile)));
        Gaps(width, depth, across, along, edge);
        for (var i = 0; i < across; i++)
            for (var j = 0; j < along; j++)
            {
                Vary();
                var (x, z, right, back) = (i * width / across - width / 2, j * depth / along - depth / 2, (i + 1) * width / across - width / 2, (j + 1) * depth / along - depth / 2);
                Quad(At(x + edge, z + edge), At(right - edge, z + edge), At(right - edge, back - edge), At(x + edge, back - edge), Paint);
            }
    }

    /// <summary>Dark lines between slabs, each in one piece, which reaches below its neighbours.</summary>
    void Gaps(float width, float depth, int across, int along, float edge)
    {
        const float Below = .001f, Under = .04f;                // far enough for flat looks between two slabs
        var (dark, detail) = (Paint with { Color = Lighter(Paint.Color, -.16f) }, Detail);
        Detail *= 2;
        void Line(float left, float right, float front, float back)
        {
            Vertex At(float x, float z) => new(new(Math.Clamp(x, -width / 2, width / 2), -Below, Math.Clamp(z, -depth / 2, depth / 2)), Vector3.UnitY, Bone);
            Quad(At(left, front), At(right, front), At(right, back), At(left, back), dark);
        }
        edge += Under;
        for (var i = 0; i <= across; i++) Line(i * width / across - width / 2 - edge, i * width / across - width / 2 + edge, -depth, depth);
        for (var j = 0; j <= along; j++) Line(-width, width, j * depth / along - depth / 2 - edge, j * depth / along - depth / 2 + edge);
        Detail = detail;
    }

    /// <summary>A flat outline given a thickness: along x if it is seen from the side, else along z.</summary>
    public void Slab(float thick, float bevel, float aside, bool side, Vector2[] outline)
    {
        var half = thick / 2;
        bevel = coarse ? 0 : MathF.Min(bevel, half * .9f);
        Ring At(float along, float inset, bool edge) =>
            new([.. Inset(outline, inset).Select(p => side ? new Vector3(along + aside, p.Y, -p.X) : new Vector3(p.X, p.Y, along + aside))], Bone, edge);
        Skin(bevel == 0 ? [At(-half, 0, false), At(half, 0, false)]
            : [At(-half, bevel, true), At(bevel - half, 0, false), At(half - bevel, 0, true), At(half, bevel, false)]);
    }

    /// <summary>An outline on the ground drawn upwards through sections that may be narrower or moved.</summary>
    public void Hull(float bevel, Vector2[] outline, IReadOnlyList<float[]> levels)
    {
        Ring At(float[] level, float y, float inset, bool edge)
        {
            float Or(int i, float otherwise) => level.Length > i ? level[i] : otherwise;
            var (wide, deep, x, z) = (Or(1, 1), Or(2, Or(1, 1)), Or(3, 0), Or(4, 0));
            return new([.. Inset(outline, inset).Select(p => new Vector3(p.X * wide + x, y, p.Y * deep + z))], Bone, edge);
        }
        var rings = levels.Select(level => At(level, level[0], 0, false)).ToList();
        if (bevel > 0 && !coarse)
        {
            rings[0] = At(levels[0], levels[0][0] + bevel, 0, false);
            rings[^1] = At(levels[^1], levels[^1][0] - bevel, 0, true);
            rings.Insert(0, At(levels[0], levels[0][0], bevel, true));
            rings.Add(At(levels[^1], levels[^1][0], bevel, false));
        }
        Skin(rings);
    }

    /// <summary>A corrugated sheet that stands on its place: its back at z 0, its waves ahead.</summary>
    public void Waves(float width, float height, float depth, float step, bool round)
    {
        if (coarse) (step, depth) = round && !distant ? (step * 1.5f, depth * 1.8f) : (width, depth * .55f);      // from afar only tiles are still seen
        var count = Math.Max(1, (int)MathF.Round(width / step));
        step = width / count;
        ReadOnlySpan<(float, float)> wave = (round && !distant, coarse) switch
        {
            (true, true) => [(0, 0), (.5f, 1)],
            (true, false) => [(0, .15f), (.17f, .75f), (.5f, 1), (.83f, .75f)],
            (false, true) => [(0, 1), (1, 1)],
            (false, false) => [(0, 0), (.15f, 1), (.5f, 1), (.65f, 0)],
        };
        var outline = new List<Vector2>();
        for (var i = 0; i < count; i++)
            foreach (var (x, z) in wave) outline.Add(new((i + x) * step - width / 2, -(.01f + z * (depth - .01f))));
        Ring At(float y) => new([.. outline.Append(new(width / 2, 0)).Append(new(-width / 2, 0)).Select(p => new Vector3(p.X, y, p.Y))], Bone);
        Skin([At(0), At(height)], ends: !coarse);
    }

    /// <summary>The outline moved inwards on all sides.</summary>
    static Vector2[] Inset(Vector2[] outline, float by)
    {
        if (by == 0) return outline;
        var n = outline.Length;
        var area = 0f;
        for (var i = 0; i < n; i++) area += outline[i].X * outline[(i + 1) % n].Y - outline[i].Y * outline[(i + 1) % n].X;
        Vector2 Outwards(int i)
        {
            var edge = outline[(i + 1) % n] - outline[i];
            return Vector2.Normalize(new(edge.Y, -edge.X)) * MathF.Sign(area);
        }
        return [.. outline.Select((p, i) =>
        {
            var (before, after) = (Outwards((i + n - 1) % n), Outwards(i));
            return p - (before + after) / MathF.Max(.3f, 1 + Vector2.Dot(before, after)) * by;
        })];
    }
}
