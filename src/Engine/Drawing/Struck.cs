/*
 * Finds where a line first meets the drawn triangles of an object and the models below it. Meet
 * takes the line into each model's own space, where Passes rules out models by their bounds before
 * Triangle goes through the mesh. They share nearest, the part of the way covered so far, which is
 * the same in every model's space, so a later model wins only with a closer hit.
 */
namespace Brindle;

/// <summary>A place on something that is drawn. Colliders are only about as large, so marks on them would hang in the air.</summary>
public readonly record struct Struck(SceneObject Object, Vector3 Point, Vector3 Normal, Substance Substance)
{
    const float Glassy = .9f;                           // gloss

    /// <summary>Where a line meets an object, or what is below it, from the side that one sees.</summary>
    public static Struck? Meet(SceneObject item, Vector3 from, Vector3 to)
    {
        // Starting at 1 keeps hits before the line's end only.
        var (nearest, found) = (1f, (Struck?)null);
        foreach (var model in item.GetAllBelow<Model>())
        {
            // A model scaled to nothing has no inverse and is passed over.
            if (!Matrix4x4.Invert(model.Object.World, out var inside)) continue;
            var (start, mesh) = (Vector3.Transform(from, inside), model.Asset.Mesh);
            // Not normalized, or shares of it would no longer fit the line outside.
            var way = Vector3.Transform(to, inside) - start;
            if (!Passes(mesh.Bounds, start, way) || Triangle(mesh, start, way, ref nearest) is not { } first) continue;
            var corners = mesh.Corners;
            var (a, b, c) = (corners[mesh.Triangles[first]], corners[mesh.Triangles[first + 1]], corners[mesh.Triangles[first + 2]]);
            var normal = Vector3.Normalize(Vector3.TransformNormal(Vector3.Cross(b.At - a.At, c.At - a.At), model.Object.World));
            // The normal is turned against the line, and the first corner's gloss alone decides on
            // glass.
            found = new(model.Object, Vector3.Lerp(from, to, nearest), Vector3.Dot(normal, to - from) > 0 ? -normal : normal, a.Gloss >= Glassy ? Substance.Glass : Matter.Of(model.Object));
        }
        return found;
    }

    static bool Passes(in (Vector3 Low, Vector3 High) box, Vector3 start, Vector3 way)
    {
        // Shares of the way to each pair of faces: from 0 along 8, faces at 2 and 4 give .25 and
        // .5.
        var (a, b) = ((box.Low - start) / way, (box.High - start) / way);
        var (enter, leave) = (Vector3.Min(a, b), Vector3.Max(a, b));
        return MathF.Max(MathF.Max(enter.X, enter.Y), MathF.Max(enter.Z, 0)) <= MathF.Min(MathF.Min(leave.X, leave.Y), MathF.Min(leave.Z, 1));
    }

    /// <summary>The first one on the way that is nearer than what was found before.</summary>
    static int? Triangle(Mesh mesh, Vector3 start, Vector3 way, ref float nearest)
    {
        // An index into Triangles, not a triangle's number.
        int? found = null;
        var (corners, triangles) = (mesh.Corners, mesh.Triangles);
        for (var i = 0; i < triangles.Length; i += 3)
        {
            ref readonly var a = ref corners[triangles[i]];
            var (first, second) = (corners[triangles[i + 1]].At - a.At, corners[triangles[i + 2]].At - a.At);
            var across = Vector3.Cross(way, second);
            var area = Vector3.Dot(first, across);
            // Skips triangles edge-on to the line or facing away.
            if (MathF.Abs(area) < 1e-9f || Vector3.Dot(a.Normal, way) > 0) continue;
            var to = start - a.At;
            var u = Vector3.Dot(to, across) / area;
            if (u is < 0 or > 1) continue;
            var side = Vector3.Cross(to, first);
            var v = Vector3.Dot(way, side) / area;
            if (v < 0 || u + v > 1) continue;
            var share = Vector3.Dot(second, side) / area;
            if (share < 0 || share >= nearest) continue;
            (nearest, found) = (share, i);
        }
        return found;
    }
}
