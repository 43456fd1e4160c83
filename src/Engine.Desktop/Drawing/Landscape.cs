namespace Brindle.Desktop;

/// <summary>
/// All models that stand still, merged into few blocks, with the shade and the lamplight of the place on their corners.
/// What moves, changes or goes is taken out of its block for as long as it is not as it was.
/// </summary>
sealed partial class Landscape : IDisposable
{
    /// <summary>One model within the blocks.</summary>
    public sealed class Piece(Model model)
    {
        readonly ModelAsset asset = model.Asset;
        readonly Matrix4x4 place = model.Object.World;
        readonly (Color, Color, bool, bool, bool, int) kind = Kind(model);
        public readonly List<Block> Blocks = [];
        public readonly Model Model = model;
        public readonly (Vector3 Middle, float Reach) Around = View.Around(model.Asset.Mesh, model.Object.World);

        /// <summary>Whether the blocks still show it as it is.</summary>
        public bool Shown { get; private set; } = true;

        /// <summary>Whether that has changed.</summary>
        public bool Look()
        {
            var now = Model.Running && ReferenceEquals(Model.Asset, asset) && Model.Object.World == place && Kind(Model) == kind;
            if (now == Shown) return false;
            Shown = now;
            foreach (var block in Blocks) block.Changed();
            return true;
        }

        static (Color, Color, bool, bool, bool, int) Kind(Model model) => (model.Tint, model.Glow, model.Shadow, model.Mirrored, model.Backdrop, model.Object.Layer);
    }

    /// <summary>Models near each other, on one layer.</summary>
    public sealed class Block(Triangles triangles, List<Block.Share> shares, List<Block.Strand> strands, Vector3 middle, float reach, int layer, bool shadow, bool mirrored) : IDisposable
    {
        /// <summary>Where a piece stands, and where its corners lie: solid near, far and farthest, clear.</summary>
        public readonly record struct Share(Piece Piece, Vector3 Middle, float Reach, (int Start, int Count) Fine, (int Start, int Count) Coarse, (int Start, int Count) Distant, (int Start, int Count) Clear);

        /// <summary>Lines of a piece, drawn nearby, from afar or both, as long as they are wide enough to be seen.</summary>
        public readonly record struct Strand(Piece Piece, int Start, int Count, bool Near, bool Far, float Width);

        const float Faint = 700;                                // times their width and the reach of details: there they cover a seventh of a pixel

        static readonly List<(int Start, int Count)> near = [], far = [], farthest = [];       // within one block, for one view

        readonly List<(int Start, int Count)> coarse = [], distant = [], clear = [];
        bool fresh;

        public Vector3 Middle => middle;
        public float Reach => reach;
        public int Layer => layer;
        public bool Shadow => shadow;
        public bool Mirrored => mirrored;

        public void Changed() => fresh = false;

        public void Draw(in View view, bool clearly)
        {
            if (!fresh) Refresh();
            if (clearly) Draw(clear);
            else if (view.Holds(middle, reach) && Vector3.Distance(view.Eye, middle) - reach is var gap && gap > view.Detailed) Draw(gap > view.Outlined ? distant : coarse);
            else
            {
                near.Clear();
                far.Clear();
                farthest.Clear();
                foreach (var share in shares)
                    if (!share.Piece.Shown || !view.Sees(share.Middle, share.Reach)) continue;
                    else if (Vector3.Distance(view.Eye, share.Middle) - share.Reach is var off && off > view.Outlined) Join(farthest, share.Distant);
                    else if (off > view.Detailed) Join(far, share.Coarse);
                    else Join(near, share.Fine);
                Draw(near);
                Draw(far);
                Draw(farthest);
            }
        }

        public void DrawLines(in View view)
        {
            if (strands.Count == 0) return;
            near.Clear();
            foreach (var strand in strands)
            {
                if (!strand.Piece.Shown) continue;
                var (middle, reach) = strand.Piece.Around;
                var off = Vector3.Distance(view.Eye, middle) - reach;
                if ((off > view.Detailed ? strand.Far : strand.Near) && off < view.Detailed * strand.Width * Faint) Join(near, (strand.Start, strand.Count));
            }
            Draw(near);
        }

        void Draw(List<(int Start, int Count)> runs)
        {
            foreach (var (start, count) in runs) triangles.Draw(start, count);
        }

        void Refresh()
        {
            fresh = true;
            coarse.Clear();
            distant.Clear();
            clear.Clear();
            foreach (var share in shares)
                if (share.Piece.Shown)
                {
                    Join(coarse, share.Coarse);
                    Join(distant, share.Distant);
                    Join(clear, share.Clear);
                }
        }

        /// <summary>Neighbouring pieces go in one call.</summary>
        static void Join(List<(int Start, int Count)> runs, (int Start, int Count) next)
        {
            if (next.Count == 0) return;
            if (runs.Count > 0 && runs[^1] is var last && last.Start + last.Count == next.Start) runs[^1] = (last.Start, last.Count + next.Count);
            else runs.Add(next);
        }

        public void Dispose() => triangles.Dispose();
    }

    /// <summary>A model outside of the blocks, and since when it has stood where it stands.</summary>
    public sealed class LooseModel
    {
        Matrix4x4 place;
        int frames;

        /// <summary>Whether it has stood still for long enough to belong to the landscape.</summary>
        public bool Rests(Model model)
        {
            var now = model.Object.World;
            frames = now == place ? frames + 1 : 0;
            place = now;
            return frames > Patience;
        }
    }

    const int Patience = 8;                                     // frames that a scene gets to put its things in place

    readonly List<Piece> pieces = [];
    readonly List<Block> blocks = [];
    Block[] seen = [];
    float[] distances = [];
    Cells? cells;
    volatile bool dropped;

    /// <summary>Whether what is thin is drawn as lines.</summary>
    public readonly bool Plain;

    /// <summary>How much light comes from all around to something that moves.</summary>
    public float Open(Vector3 at) => cells?.Open(at) ?? 1;

    public enum Part { World, Shadows, Mirrored }

    /// <summary>Once a frame, before anything is drawn. Tells whether something came or went.</summary>
    public bool Look()
    {
        var changed = false;
        foreach (var piece in pieces) changed |= piece.Look();
        return changed;
    }

    /// <summary>Near ones first: what they hide is never shaded. Clear ones come the other way round.</summary>
    public void Draw(in View view, Part part, bool clear = false)
    {
        var count = 0;
        foreach (var block in blocks)
        {
            if (part == Part.Shadows ? !block.Shadow : part == Part.Mirrored && !block.Mirrored) continue;
            if (!view.Layers.Has(block.Layer) || !view.Sees(block.Middle, block.Reach)) continue;
            (seen[count], distances[count]) = (block, (Vector3.Distance(view.Eye, block.Middle) - block.Reach) * (clear ? -1 : 1));
            count++;
        }
        if (part != Part.Shadows) Array.Sort(distances, seen, 0, count);
        for (var i = 0; i < count; i++) seen[i].Draw(view, clear);
    }

    public void DrawLines(in View view)
    {
        foreach (var block in blocks)
            if (view.Layers.Has(block.Layer) && view.Sees(block.Middle, block.Reach)) block.DrawLines(view);
    }

    /// <summary>Also while it is still being built.</summary>
    public void Dispose()
    {
        dropped = true;
        foreach (var piece in pieces)
            if (ReferenceEquals(piece.Model.Drawn, piece)) piece.Model.Drawn = null;
        foreach (var block in blocks) block.Dispose();
    }
}
