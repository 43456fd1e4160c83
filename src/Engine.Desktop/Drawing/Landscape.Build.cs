namespace Brindle.Desktop;

sealed partial class Landscape
{
    const float Square = 20;                                    // metres along a block
    const int Fullest = 60000;                                  // corners of a block, which are numbered in 16 bits
    const float Cell = .22f, Reach = 2.6f, Strength = .85f;     // of the shade in corners

    /// <summary>What is to be merged, as it was when the work began: that goes on beside the game.</summary>
    readonly record struct Plan(Piece Piece, Mesh Mesh, Matrix4x4 Place, Color Tint, Color Glow, int Layer, bool Shadow, bool Mirrored);

    /// <summary>A block in the making.</summary>
    sealed class Bed(int layer, bool shadow, bool mirrored)
    {
        public readonly List<Corner> Corners = [];
        public readonly List<ushort> Fine = [], Coarse = [], Clear = [];
        public readonly List<Block.Share> Shares = [];
        public Vertex[] Vertices = [];

        public Block Finish()
        {
            var (low, high) = (Corners[0].At, Corners[0].At);
            foreach (var corner in Corners) (low, high) = (Vector3.Min(low, corner.At), Vector3.Max(high, corner.At));
            (int, int) After(int start, (int Start, int Count) part) => (start + part.Start, part.Count);
            var shares = Shares.Select(share => share with { Coarse = After(Fine.Count, share.Coarse), Clear = After(Fine.Count + Coarse.Count, share.Clear) }).ToList();
            var triangles = new Triangles(Vertices, [.. Fine, .. Coarse, .. Clear], Fine.Count + Coarse.Count);
            var block = new Block(triangles, shares, (low + high) / 2, Vector3.Distance(low, high) / 2, layer, shadow, mirrored);
            foreach (var piece in shares.Select(share => share.Piece).Distinct()) piece.Blocks.Add(block);
            return block;
        }
    }

    readonly Dictionary<(int, int, int, bool, bool), Bed> beds = [];
    readonly List<Bed> full = [];
    readonly List<Plan> plans = [];

    /// <summary>Begins with all models that are shown now. <see cref="Build"/> may run beside the game, <see cref="Finish"/> must not.</summary>
    public Landscape(IEnumerable<Model> models)
    {
        foreach (var model in models)
        {
            var piece = new Piece(model);
            pieces.Add(piece);
            plans.Add(new(piece, model.Asset.Mesh, model.Object.World, model.Tint, model.Glow, model.Object.Layer, model.Shadow, model.Mirrored));
        }
    }

    public void Build(IReadOnlyList<Lamps.Lamp> lamps)
    {
        foreach (var plan in plans) Add(plan);
        full.AddRange(beds.Values.Where(bed => bed.Corners.Count > 0));
        var cells = Fill();
        foreach (var bed in full)
        {
            bed.Vertices = new Vertex[bed.Corners.Count];
            Parallel.For(0, bed.Vertices.Length, i =>
            {
                var corner = bed.Corners[i];
                var open = 1 - Strength * (1 - cells.Open(corner.At, corner.Normal, Reach));
                var lamplight = Vector3.Zero;
                foreach (var lamp in lamps) lamplight += lamp.On(corner.At, corner.Normal, cells);
                bed.Vertices[i] = new(corner with { Open = open * corner.Open }, lamplight);
            });
        }
    }

    public void Finish()
    {
        foreach (var bed in full) blocks.Add(bed.Finish());
        foreach (var piece in pieces) piece.Model.Drawn = piece;
        beds.Clear();
        full.Clear();
        plans.Clear();
    }

    void Add(Plan plan)
    {
        var (low, high) = plan.Mesh.Bounds;
        var large = Vector3.Distance(low, high) > Square;
        var middle = Vector3.Transform((low + high) / 2, plan.Place);
        Add(plan, plan.Mesh, plan.Mesh.SolidTriangles, bed => bed.Fine, large, middle);
        if (plan.Mesh.Coarse is { } coarse) Add(plan, coarse, coarse.SolidTriangles, bed => bed.Coarse, large, middle);
        Add(plan, plan.Mesh, plan.Mesh.ClearTriangles, bed => bed.Clear, large, middle);
    }

    /// <summary>Large models are spread over several blocks.</summary>
    void Add(in Plan plan, Mesh mesh, ushort[] triangles, Func<Bed, List<ushort>> order, bool large, Vector3 middle)
    {
        var corners = new Corner[mesh.Corners.Length];
        for (var i = 0; i < corners.Length; i++) corners[i] = Placed(mesh.Corners[i], plan);
        var places = new Dictionary<(Bed, ushort), ushort>();
        var (mirrored, last, start) = (plan.Place.GetDeterminant() < 0, (Bed?)null, 0);
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var at = large ? (corners[triangles[i]].At + corners[triangles[i + 1]].At + corners[triangles[i + 2]].At) / 3 : middle;
            var bed = Find(at, plan);
            if (bed != last)
            {
                if (last != null) Share(plan.Piece, last, order(last), start);
                (last, start) = (bed, order(bed).Count);
            }
            foreach (var k in mirrored ? (ReadOnlySpan<int>)[0, 2, 1] : [0, 1, 2])
            {
                var corner = triangles[i + k];
                if (!places.TryGetValue((bed, corner), out var place))
                {
                    places[(bed, corner)] = place = (ushort)bed.Corners.Count;
                    bed.Corners.Add(corners[corner]);
                }
                order(bed).Add(place);
            }
        }
        if (last != null) Share(plan.Piece, last, order(last), start);
    }

    static void Share(Piece piece, Bed bed, List<ushort> order, int start)
    {
        var run = (start, order.Count - start);
        bed.Shares.Add(new(piece, order == bed.Fine ? run : default, order == bed.Coarse ? run : default, order == bed.Clear ? run : default));
    }

    Bed Find(Vector3 at, in Plan plan)
    {
        var key = ((int)MathF.Floor(at.X / Square), (int)MathF.Floor(at.Z / Square), plan.Layer, plan.Shadow, plan.Mirrored);
        if (beds.TryGetValue(key, out var bed) && bed.Corners.Count < Fullest) return bed;
        if (bed != null) full.Add(bed);
        return beds[key] = new(plan.Layer, plan.Shadow, plan.Mirrored);
    }

    static Corner Placed(Corner corner, in Plan plan)
    {
        var (color, tint, glow) = (corner.Color, plan.Tint, plan.Glow);
        return corner with
        {
            At = Vector3.Transform(corner.At, plan.Place),
            Normal = Vector3.Normalize(Vector3.TransformNormal(corner.Normal, plan.Place)),
            Color = new(color.R * tint.R, color.G * tint.G, color.B * tint.B, color.A * tint.A),
            Gloss = glow == Color.Black ? corner.Gloss : corner.Gloss - glow.G,
        };
    }

    Cells Fill()
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var corner in full.SelectMany(bed => bed.Corners)) (low, high) = (Vector3.Min(low, corner.At), Vector3.Max(high, corner.At));
        var cells = new Cells(Cell, low - new Vector3(Reach), high + new Vector3(Reach));
        foreach (var bed in full)
            for (var i = 0; i < bed.Fine.Count; i += 3) cells.Fill(bed.Corners[bed.Fine[i]].At, bed.Corners[bed.Fine[i + 1]].At, bed.Corners[bed.Fine[i + 2]].At);
        return cells;
    }
}
