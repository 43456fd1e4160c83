namespace Brindle;

/// <summary>Puts all that somebody wears together to one mesh, which others who wear the same share.</summary>
static class Tailor
{
    static readonly PerRun<Dictionary<string, Mesh>> made = new(() => []);

    public static Mesh Sew(IReadOnlyList<(Garment[] Wears, Dictionary<string, Paint> Paints)> worn)
    {
        var name = string.Join('|', worn.Select(one => string.Join(',', one.Wears) + string.Concat(one.Paints)));
        if (made.Value.TryGetValue(name, out var mesh)) return mesh;
        var builder = new MeshBuilder(Skeleton.Find);
        foreach (var (pieces, changed) in worn)
            foreach (var piece in pieces)
            {
                var (parts, paints) = piece.Found;
                paints = new(paints);
                foreach (var (paint, value) in changed) paints[paint] = value;
                builder.Add(parts, paints);
            }
        return made.Value[name] = Shade.On(builder.Finish());
    }
}
