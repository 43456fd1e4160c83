namespace Brindle;

/// <summary>
/// Puts all that somebody wears together to one mesh, which others who wear the same share. Pieces are made once as well. That is
/// done beside the game, which goes on.
/// </summary>
static class Tailor
{
    static readonly PerRun<Dictionary<string, Task<Mesh>>> made = new(() => []);

    /// <summary>Whoever can't wait asks for its result at once.</summary>
    public static Task<Mesh> Sew(IEnumerable<(Garment[] Wears, Dictionary<string, Paint> Paints)> worn)
    {
        using var counted = Spent.On("clothes");
        worn = [.. worn];
        var hat = worn.Any(one => one.Wears.Any(garment => garment.IsHat));
        var pieces = worn.SelectMany(one => one.Wears.Select(garment => hat ? garment.UnderHat : garment).Select(garment => (Garment: garment, one.Paints, Name: garment + string.Concat(one.Paints)))).ToArray();
        var name = string.Join('|', pieces.Select(piece => piece.Name));
        if (made.Value.TryGetValue(name, out var mesh)) return mesh;
        var parts = Task.WhenAll(pieces.Select(piece => Make(piece.Garment, piece.Paints, piece.Name)).ToArray());
        return made.Value[name] = Task.Run(async () => Join(await parts));
    }

    static Task<Mesh> Make(Garment garment, Dictionary<string, Paint> changed, string name)
    {
        if (made.Value.TryGetValue(name, out var mesh)) return mesh;
        var (parts, usual) = garment.Found;
        var paints = new Dictionary<string, Paint>(usual);
        foreach (var (paint, value) in changed) paints[paint] = value.Grain == Grain.None ? value with { Grain = paints.GetValueOrDefault(paint).Grain } : value;        // wool stays wool in any colour
        _ = Palette.Shared;                             // only the game's thread reads
        return made.Value[name] = Task.Run(() => Shade.On(Seams.On(Drape.On(new MeshBuilder(Skeleton.Find).Add(parts, paints).Finish()))));
    }

    static Mesh Join(Mesh[] meshes)
    {
        var (corners, triangles) = (new List<Corner>(), new List<ushort>());
        foreach (var mesh in meshes)
        {
            var first = corners.Count;
            corners.AddRange(mesh.Corners);
            foreach (var corner in mesh.Triangles) triangles.Add(checked((ushort)(first + corner)));
        }
        return new([.. corners], [.. triangles]) { Coarse = meshes.Any(mesh => mesh.Coarse != null) ? Join([.. meshes.Select(mesh => mesh.Coarse ?? mesh)]) : null };
    }
}
