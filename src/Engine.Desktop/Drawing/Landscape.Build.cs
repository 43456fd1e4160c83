/*
 * Merges the meshes of many models into blocks, sorted by place and by how they are drawn. The
 * constructor notes what is shown; Build passes each plan through Add to Put, or to Spread if the
 * mesh is large, and these fill beds with corners and index lists. When all beds are filled, Build
 * makes a grid of what is solid and lights the corners with its help. Upload then turns beds into
 * blocks, over several frames if need be, and finally gives the models their pieces. The three
 * must come in this order.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
namespace Brindle.Desktop;

sealed partial class Landscape
{
    /// <summary>
    /// Meshes whose bounds measure more than this from corner to corner are also the ones that get
    /// spread.
    /// </summary>
    const float Square = 20;                                    // metres along a block
    const float Border = 4;                                     // metres: larger triangles are the same from afar, or hardly seen
    const int Fullest = 12000;                                  // corners of a block, which goes to the graphics card within one frame
    const float Cell = .22f, Margin = 3;                        // metres, of the shade in corners

    /// <summary>What is to be merged, as it was when the work began: that goes on beside the game.</summary>
    readonly record struct Plan(Piece Piece, Mesh Mesh, Matrix4x4 Place, Color Tint, Color Glow, int Layer, bool Shadow, bool Mirrored, bool Backdrop);

    /// <summary>A block in the making.</summary>
    sealed class Bed(int layer, bool shadow, bool mirrored, bool backdrop)
    {
        public bool Backdrop => backdrop;
        public readonly List<Corner> Corners = [];
        /// <summary>
        /// Indices into the bed's corners, three to a triangle. Each list has its own numbering of
        /// positions until Prepare puts them one behind the other.
        /// </summary>
        public readonly List<ushort> Fine = [], Coarse = [], Distant = [], Clear = [];
        public readonly List<Block.Share> Shares = [];
        public readonly List<Line> Lines = [];
        /// <summary>
        /// Start counts lines while the bed is being filled, and indices after Prepare.
        /// </summary>
        public readonly List<Block.Strand> Strands = [];
        public Vertex[] Vertices = [];
        ushort[] triangles = [];
        Vector3 low, high;

        /// <summary>
        /// Each line takes four vertices, which lie behind those of the corners.
        /// </summary>
        public int Count => Corners.Count + Lines.Count * 4;

        /// <summary>All that <see cref="Finish"/> needs, so that little is left to do for the game's thread.</summary>
        public void Prepare()
        {
            (low, high) = (new(float.MaxValue), new(float.MinValue));
            foreach (ref readonly var corner in CollectionsMarshal.AsSpan(Corners)) (low, high) = (Vector3.Min(low, corner.At), Vector3.Max(high, corner.At));
            (int, int) After(int start, (int Start, int Count) part) => (start + part.Start, part.Count);
            // Runs were noted from the start of their own list, and now move behind the lists
            // before it. With 300 fine and 120 coarse indices and none distant, a clear run at 6
            // moves to 426. Fine comes first and stays. Doing this twice would shift them twice,
            // so Prepare may run only once, after the last triangle is in.
            for (var i = 0; i < Shares.Count; i++)
            {
                var (share, far) = (Shares[i], After(Fine.Count, Shares[i].Coarse));
                // Only backdrops have distant triangles of their own; others use their coarse run
                // again.
                var distant = backdrop ? After(Fine.Count + Coarse.Count, share.Distant) : far;
                Shares[i] = share with { Coarse = far, Distant = distant, Clear = After(Fine.Count + Coarse.Count + Distant.Count, share.Clear) };
            }
            foreach (var line in Lines) (low, high) = (Vector3.Min(low, Vector3.Min(line.From, line.To)), Vector3.Max(high, Vector3.Max(line.From, line.To)));
            triangles = [.. Fine, .. Coarse, .. Distant, .. Clear, .. Lines.SelectMany((_, i) => ends.Select(end => (ushort)(Corners.Count + i * 4 + end)))];
            for (var i = 0; i < Strands.Count; i++) Strands[i] = Strands[i] with { Start = triangles.Length - (Lines.Count - Strands[i].Start) * ends.Length };
        }

        public Block Finish()
        {
            // The sphere around the block has its centre in the middle of the box and half the
            // diagonal as its radius. The third number of the mesh tells where the solid triangles
            // end.
            var block = new Block(new(Vertices, triangles, Fine.Count + Coarse.Count + Distant.Count), Shares, Strands, (low + high) / 2, Vector3.Distance(low, high) / 2, layer, shadow, mirrored);
            // A piece often has several shares here. Blocks are finished one after another, so if
            // this one is in the list already, it is the last.
            foreach (var piece in Shares.Select(share => share.Piece).Concat(Strands.Select(strand => strand.Piece)))
                if (piece.Blocks is var blocks && (blocks.Count == 0 || blocks[^1] != block)) blocks.Add(block);
            return block;
        }
    }

    /// <summary>
    /// Leaves two processors free where it can: of 8 it uses 6, of 2 still 1.
    /// </summary>
    static readonly ParallelOptions beside = new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount - 2) };      // the game goes on

    /// <summary>
    /// The bed now being filled for each square, layer, shadow, mirroring and backdrop: only what
    /// agrees in all of these can be drawn together.
    /// </summary>
    readonly Dictionary<(int, int, int, bool, bool, bool), Bed> beds = [];
    /// <summary>
    /// Beds that take no more from Find; at the end of merging the others join them.
    /// </summary>
    readonly List<Bed> full = [];
    readonly List<Plan> plans = [];
    (Piece? Piece, Bed? Bed) home;                              // all parts of a model lie in one block, which knows whether they are near or far
    /// <summary>
    /// Models may share a mesh, so its boards are joined only once.
    /// </summary>
    readonly Dictionary<Mesh, Mesh> joined = [];
    (Vector3 Low, Vector3 High) stage = (new(float.MaxValue), new(float.MinValue));       // from where backdrops are looked at

    /// <summary>Begins with all models that are shown now. <see cref="Build"/> may run beside the game, <see cref="Upload"/> must not.</summary>
    /// <param name="plain">For few pixels: what is thin is drawn as lines.</param>
    public Landscape(IEnumerable<Model> models, bool plain)
    {
        Plain = plain;
        foreach (var model in models)
        {
            var piece = new Piece(model);
            pieces.Add(piece);
            // Backdrops count as casting no shadow, whatever the model says.
            plans.Add(new(piece, model.Asset.Mesh, model.Object.World, model.Tint, model.Glow, model.Object.Layer, model.Shadow && !model.Backdrop, model.Mirrored, model.Backdrop));
        }
    }

    public void Build(IReadOnlyList<Lamps.Lamp> lamps)
    {
        // The stage must be complete before the first Add, because Faced measures backdrops
        // against it.
        foreach (var plan in plans)
            if (!plan.Backdrop && plan.Mesh.Corners.Length > 0) Widen(plan);
        foreach (var plan in plans) Add(plan);
        full.AddRange(beds.Values.Where(bed => bed.Count > 0));
        // Needs the corners of all beds, since a wall in one block shades the floor in the next.
        cells = Fill();
        foreach (var bed in full)
        {
            // Asked before each bed, so that a landscape no longer wanted stops soon. The
            // remaining beds then have no vertices.
            if (dropped) return;
            bed.Prepare();
            bed.Vertices = new Vertex[bed.Count];
            (float Open, Vector3 Lamplight) Lit(Vector3 at, Vector3 normal)
            {
                // Backdrops are not in the grid either: they are fully open and get no lamplight.
                if (bed.Backdrop) return (1, default);
                var lamplight = Vector3.Zero;
                foreach (var lamp in lamps) lamplight += lamp.On(at, normal, cells);
                return (cells.Open(at, normal), lamplight);
            }
            // Each turn writes only its own vertex, so the order does not matter. The shade that
            // the mesh brought along is multiplied with what the grid finds.
            Parallel.For(0, bed.Corners.Count, beside, i =>
            {
                var corner = bed.Corners[i];
                var (open, lamplight) = Lit(corner.At, corner.Normal);
                bed.Vertices[i] = new(corner with { Open = open * corner.Open }, lamplight);
            });
            Parallel.For(0, bed.Lines.Count, beside, i => Spin(bed, i, cells, Lit));
        }
    }

    /// <summary>Puts blocks on the graphics card, for so long in this frame. Tells whether all are there: then it can be drawn.</summary>
    public bool Upload(TimeSpan patience)
    {
        // The number of blocks tells how far earlier frames came, so the work goes on from there.
        // Time is checked before a block and not within it, so a frame can run over by one block.
        for (var begun = Stopwatch.GetTimestamp(); blocks.Count < full.Count;)
        {
            if (Stopwatch.GetElapsedTime(begun) > patience) return false;
            blocks.Add(full[blocks.Count].Finish());
        }
        (seen, distances) = (new Block[blocks.Count], new float[blocks.Count]);
        // Waits for the last block, or models would be handed to a landscape that still has gaps.
        foreach (var piece in pieces) piece.Model.Drawn = piece;
        home = default;
        beds.Clear();
        full.Clear();
        plans.Clear();
        return true;
    }

    void Add(Plan plan)
    {
        // A mesh without a coarser one stands in for it, so something is there from afar too.
        // Clear triangles are taken from the finest mesh only.
        var (mesh, coarse) = (plan.Mesh, plan.Mesh.Coarse ?? plan.Mesh);
        var distant = !plan.Backdrop ? Mesh.Empty : coarse.Coarse ?? coarse;
        if (Plain)
        {
            // Threads and boards are left out here. Boards come back joined, as triangles of their
            // own; from afar, threads and bars are left out instead.
            Add(plan, mesh, (mesh.Without(Thinness.Thread, Thinness.Board), bed => bed.Fine), (mesh.ClearTriangles, bed => bed.Clear));
            if (mesh.Boards.Length > 0 && Joined(mesh) is var boards) Add(plan, boards, (boards.Triangles, bed => bed.Fine));
            Add(plan, coarse, (coarse.Without(Thinness.Thread, Thinness.Bar), bed => bed.Coarse));
            Add(plan, distant, (distant.Without(Thinness.Thread, Thinness.Bar), bed => bed.Distant));
            Tie(plan);
            return;
        }
        Add(plan, mesh, (mesh.SolidTriangles, bed => bed.Fine), (mesh.ClearTriangles, bed => bed.Clear));
        Add(plan, coarse, (coarse.SolidTriangles, bed => bed.Coarse));
        Add(plan, distant, (distant.SolidTriangles, bed => bed.Distant));
    }

    Mesh Joined(Mesh mesh) => joined.TryGetValue(mesh, out var boards) ? boards : joined[mesh] = Sculptor.Join(mesh.Boards);

    void Add(in Plan plan, Mesh mesh, params ReadOnlySpan<(ushort[] Triangles, Func<Bed, List<ushort>> Order)> parts)
    {
        // Bounds are those of the plan's mesh even when a coarser one is added, so that all
        // versions of a model agree on being large and on their square. They are measured before
        // the model is placed.
        var (low, high) = plan.Mesh.Bounds;
        var large = Vector3.Distance(low, high) > Square;
        // Indices have 16 bits: 60000 corners and 6000 more would not fit, so a new bed is begun.
        // Without a bed the comparison is false.
        if (home.Piece != plan.Piece || home.Bed?.Count + mesh.Corners.Length > ushort.MaxValue) home = (plan.Piece, null);
        // Shared by the parts, so that solid and clear triangles of a mesh use the same corners.
        // This holds because the bed stays the same throughout the loop.
        var places = large ? null : new int[mesh.Corners.Length];                       // in the bed, counted from 1
        foreach (var (all, order) in parts)
            if (Faced(mesh, all, plan) is not { Length: > 0 } triangles) continue;
            else if (large) Spread(plan, mesh, triangles, order);
            else Put(plan, mesh, triangles, home.Bed ??= Find(Vector3.Transform((low + high) / 2, plan.Place), plan, mesh.Corners.Length), places!, order);
    }

    void Widen(in Plan plan)
    {
        var (low, high) = plan.Mesh.Bounds;
        for (var i = 0; i < 8; i++)
        {
            // The three bits of i choose the sides of the box: 5 means high X, low Y, high Z. All
            // eight are needed, as a turned box reaches out elsewhere.
            var corner = Vector3.Transform(new((i & 1) == 0 ? low.X : high.X, (i & 2) == 0 ? low.Y : high.Y, (i & 4) == 0 ? low.Z : high.Z), plan.Place);
            // One endless or undefined corner would spoil the stage for all backdrops.
            if (float.IsFinite(corner.LengthSquared())) stage = (Vector3.Min(stage.Low, corner), Vector3.Max(stage.High, corner));
        }
    }

    /// <summary>Of backdrops, only what can be seen from anywhere in the place: half of a town looks the other way.</summary>
    ushort[] Faced(Mesh mesh, ushort[] triangles, in Plan plan)
    {
        // Without anything but backdrops the stage is still inside out, and nothing can be left
        // out.
        if (!plan.Backdrop || stage.Low.X > stage.High.X) return triangles;
        var (low, high) = stage;
        // A stage from 2 to 12 metres high then reaches down to -8.
        if (plan.Mirrored) low.Y -= high.Y - low.Y;             // water shows it from below
        var seen = new List<ushort>(triangles.Length);
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var (a, b, c) = (mesh.Corners[triangles[i]], mesh.Corners[triangles[i + 1]], mesh.Corners[triangles[i + 2]]);
            var (at, normal) = (Vector3.Transform(a.At, plan.Place), Vector3.Cross(b.At - a.At, c.At - a.At));
            // The corners' normals decide which side is the front, so the order of the corners
            // does not matter. Only the sign is used below, so the length may stay as it is.
            normal = Vector3.TransformNormal(Vector3.Dot(normal, a.Normal + b.Normal + c.Normal) < 0 ? -normal : normal, plan.Place);
            // The corner of the stage that lies farthest to the front. If even this one is behind
            // the triangle, all of the stage is. A wall at Z = 50 facing +Z, with a stage from -30
            // to 30, gives 30 - 50 = -20 and is dropped; facing -Z it gives 80 and stays.
            var nearest = new Vector3(normal.X > 0 ? high.X : low.X, normal.Y > 0 ? high.Y : low.Y, normal.Z > 0 ? high.Z : low.Z);
            if (Vector3.Dot(normal, nearest - at) > 0) seen.AddRange(triangles.AsSpan(i, 3));
        }
        return [.. seen];
    }

    /// <summary>Only the corners that it needs.</summary>
    static void Put(in Plan plan, Mesh mesh, ushort[] triangles, Bed bed, int[] places, Func<Bed, List<ushort>> order)
    {
        var (start, into) = (order(bed).Count, order(bed));
        for (var i = 0; i < triangles.Length; i++)
        {
            // Turned swaps the second and third corner of a mirrored triangle: 0, 1, 2 are read as
            // 0, 2, 1.
            ref var place = ref places[triangles[Turned(i, plan)]];
            if (place == 0)
            {
                bed.Corners.Add(Placed(mesh.Corners[triangles[Turned(i, plan)]], plan));
                place = bed.Corners.Count;
            }
            into.Add((ushort)(place - 1));
        }
        var (middle, reach) = plan.Piece.Around;                // of the whole model: its parts must agree on whether it is near or far, or none is drawn
        Share(plan.Piece, bed, into, start, middle, reach);
    }

    /// <summary>
    /// Large models are spread over several blocks. One of them may be drawn as from nearby and its neighbour as from afar, with other
    /// triangles: so those on the border belong to both, or there would be holes.
    /// </summary>
    void Spread(in Plan plan, Mesh mesh, ushort[] triangles, Func<Bed, List<ushort>> order)
    {
        // Placed once beforehand, as several beds may need the same corner.
        var corners = new Corner[mesh.Corners.Length];
        for (var i = 0; i < corners.Length; i++) corners[i] = Placed(mesh.Corners[i], plan);
        // Each bed numbers its corners by itself, so the same corner has another index in each.
        var places = new Dictionary<(Bed, ushort), ushort>();
        var (starts, around) = (new Dictionary<Bed, int>(), new HashSet<Bed>());
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var (a, b, c) = (corners[triangles[i]], corners[triangles[i + 1]].At, corners[triangles[i + 2]].At);
            var middle = (a.At + b + c) / 3;
            around.Clear();
            // A set, so that no bed gets the triangle twice. Finding adds nothing, so the same
            // square gives the same bed for all corners.
            around.Add(Find(middle, plan, 3));
            // What is see-through would show if it were drawn twice, so it goes into one bed only.
            // Corners are drawn in by a hundredth, so that one exactly on the border counts to its
            // triangle's side: 20 with the middle at 19 becomes 19.99.
            if (!plan.Backdrop && a.Color.A == 1 && Vector3.Distance(a.At, middle) < Border)
                foreach (var corner in (ReadOnlySpan<Vector3>)[a.At, b, c]) around.Add(Find(Vector3.Lerp(corner, middle, .01f), plan, 3));
            foreach (var bed in around)
            {
                // Noted before the first triangle goes in. Until the end only this model adds to
                // the list, so its run has no gaps.
                starts.TryAdd(bed, order(bed).Count);
                for (var k = i; k < i + 3; k++)
                {
                    var corner = triangles[Turned(k, plan)];
                    if (!places.TryGetValue((bed, corner), out var place))
                    {
                        places[(bed, corner)] = place = (ushort)bed.Corners.Count;
                        bed.Corners.Add(corners[corner]);
                    }
                    order(bed).Add(place);
                }
            }
        }
        foreach (var (bed, start) in starts) Share(plan.Piece, bed, order(bed), start);
    }

    /// <summary>In what is mirrored, triangles go the other way round.</summary>
    static int Turned(int i, in Plan plan) => plan.Place.GetDeterminant() >= 0 || i % 3 == 0 ? i : i % 3 == 1 ? i + 1 : i - 1;

    static void Share(Piece piece, Bed bed, List<ushort> order, int start, Vector3 middle = default, float reach = float.PositiveInfinity)
    {
        // From where the list stood to its end: grown from 90 to 150, it gives 90 and 60. Which
        // list it is, is told by reference, and the other runs stay empty.
        var run = (start, order.Count - start);
        bed.Shares.Add(new(piece, middle, reach, order == bed.Fine ? run : default, order == bed.Coarse ? run : default, order == bed.Distant ? run : default, order == bed.Clear ? run : default));
    }

    Bed Find(Vector3 at, in Plan plan, int corners)
    {
        var square = plan.Backdrop ? Square * 2 : Square;
        // Floor, not a mere cast: -5 metres belongs to square -1, while a cast would put it into
        // square 0 together with +5.
        var key = ((int)MathF.Floor(at.X / square), (int)MathF.Floor(at.Z / square), plan.Layer, plan.Shadow, plan.Mirrored, plan.Backdrop);
        if (beds.TryGetValue(key, out var bed) && bed.Count + corners < Fullest) return bed;
        // Its successor takes over the key. A mesh larger than the limit still gets a bed, as a
        // new one is returned unchecked.
        if (bed != null) full.Add(bed);
        return beds[key] = new(plan.Layer, plan.Shadow, plan.Mirrored, plan.Backdrop);
    }

    static Corner Placed(Corner corner, in Plan plan)
    {
        var glow = plan.Glow;
        // Within places the corner in the patterns of Grains: scaled like the model but not
        // turned, and moved by its position less whole repeats. At 37 metres two repeats go and 5
        // remain, so numbers stay small and the pattern looks the same.
        return corner with
        {
            At = Vector3.Transform(corner.At, plan.Place),
            Normal = Vector3.Normalize(Vector3.TransformNormal(corner.Normal, plan.Place)),
            Color = Tinted(corner.Color, plan),
            Bone = corner.Gloss < 0 || glow != Color.Black ? 1 : 0,              // it has none: this tells the shader what glows by itself
            Gloss = glow == Color.Black ? corner.Gloss : corner.Gloss - glow.G,
            Within = corner.Within * Stretched(plan.Place) + plan.Place.Translation - Vector3.Round(plan.Place.Translation / Grains.Repeat) * Grains.Repeat,
        };
    }

    /// <summary>
    /// Opacity is multiplied too, so a tint can make a solid corner see-through, which Spread then
    /// notices.
    /// </summary>
    static Color Tinted(Color color, in Plan plan) => new(color.R * plan.Tint.R, color.G * plan.Tint.G, color.B * plan.Tint.B, color.A * plan.Tint.A);

    /// <summary>
    /// The length of each row is the scale along that axis, whatever the rotation.
    /// </summary>
    static Vector3 Stretched(in Matrix4x4 place) => new(new Vector3(place.M11, place.M12, place.M13).Length(), new Vector3(place.M21, place.M22, place.M23).Length(), new Vector3(place.M31, place.M32, place.M33).Length());

    Cells Fill()
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        // Backdrops would stretch the grid far beyond the place.
        var solid = full.Where(bed => !bed.Backdrop).ToList();
        foreach (var corner in solid.SelectMany(bed => bed.Corners)) (low, high) = (Vector3.Min(low, corner.At), Vector3.Max(high, corner.At));
        var cells = new Cells(Cell, low - new Vector3(Margin), high + new Vector3(Margin));
        // Only fine triangles fill cells: coarse ones would fill them again in slightly other
        // places, and clear ones hide nothing.
        foreach (var bed in solid)
            for (var i = 0; i < bed.Fine.Count; i += 3) cells.Fill(bed.Corners[bed.Fine[i]].At, bed.Corners[bed.Fine[i + 1]].At, bed.Corners[bed.Fine[i + 2]].At);
        return cells;
    }
}
