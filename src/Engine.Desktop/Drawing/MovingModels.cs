using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>
/// Draws everything that moves in few calls: all places and bones go to the graphics card as one texture, and each mesh is drawn once
/// for all that look like it near by, and once for those far off.
/// </summary>
sealed unsafe class MovingModels
{
    const int Width = 1024, Most = 160;                         // texels in a row; copies in a call, as in solid.vert
    const float Outlined = .4f;                                 // outlines lose their details at that part of the distance
    const int Head = 3;                                         // texels before the bones: tint and rim, glow and openness, lamplight

    /// <summary>A mesh on the graphics card, with the rows of those that wear it in this pass.</summary>
    sealed class Body(Mesh mesh)
    {
        public readonly Triangles Fine = new(mesh), Coarse = new(mesh.Coarse ?? mesh);
        public readonly List<int> Near = [], Far = [];
    }

    struct Thing
    {
        public Mesh? Single;                                    // of a model
        public IReadOnlyList<Mesh>? Meshes;                     // of a figure
        public int First, Layer;
        public Vector3 Middle;
        public float Reach;
        public bool Shadow;
        public Outline? Outline;
    }

    readonly Dictionary<Mesh, Body> bodies = [];
    readonly List<Body> wanted = [];
    readonly int[] rows = new int[Most];
    readonly Func<Vector3, Vector3> lamplight;
    readonly Func<Vector3, float> open;
    Vector4[] texels = new Vector4[Width * 32];             // enough for most fights: a larger texture costs a moment
    Thing[] things = new Thing[64];
    int count, used;
    Texture2D texture;

    /// <param name="lamplight">What lamps give to a place.</param>
    /// <param name="open">How much light comes there from all around.</param>
    public MovingModels(Func<Vector3, Vector3> lamplight, Func<Vector3, float> open) => (this.lamplight, this.open) = (lamplight, open);

    /// <summary>How many models of this frame could as well belong to the landscape.</summary>
    public int Resting { get; private set; }

    /// <summary>Puts down where everything is in this frame.</summary>
    public void Gather(int hands)
    {
        (count, used, Resting) = (0, 0, 0);
        foreach (var model in Shown<Model>.All)
        {
            if (model.Drawn is Landscape.Piece { Shown: true } || model.Asset.Mesh is not { Triangles.Length: > 0 } mesh) continue;
            Add(model, mesh, hands);
            if ((model.Drawn ??= new Landscape.LooseModel()) is Landscape.LooseModel loose && loose.Rests(model)) Resting++;
        }
        foreach (var boned in Shown<Boned>.All)
            if (boned.Meshes.Count > 0) Add(boned, hands);
        foreach (var outline in Shown<Outline>.All) Add(outline, outline.Object, hands);
        Upload();
    }

    /// <summary>Puts down a single mesh.</summary>
    public void Show(Mesh mesh, ReadOnlySpan<Matrix4x4> bones)
    {
        (count, used) = (0, 0);
        Next(bones.Length) = new() { Single = mesh, First = used, Reach = 1000 };
        Put(Color.White, Color.Black, default, .2f);
        foreach (ref readonly var bone in bones) Put(bone);
        Upload();
    }

    /// <summary>What is outlined is drawn once more, a little wider, and so is put down once more.</summary>
    void Add(Outline outline, SceneObject item, int hands)
    {
        for (var i = 0; i < item.Components.Count; i++)
        {
            var before = count;
            if (item.Components[i] is Model { Running: true } model) Add(model, model.Asset.Mesh, hands);
            else if (item.Components[i] is Boned { Running: true, Meshes.Count: > 0 } boned) Add(boned, hands);
            if (count > before) things[before].Outline = outline;
        }
        for (var i = 0; i < item.Children.Count; i++) Add(outline, item.Children[i], hands);
    }

    void Add(Model model, Mesh mesh, int hands)
    {
        var place = model.Object.World;
        ref var thing = ref Next(1);
        thing = new() { Single = mesh, First = used, Layer = model.Object.Layer, Shadow = model.Shadow && model.Object.Layer != hands };
        (thing.Middle, thing.Reach) = View.Around(mesh, place);
        Put(model.Tint, model.Glow, thing.Middle, 0);
        Put(place);
    }

    void Add(Boned boned, int hands)
    {
        var place = boned.Object.World;
        var bones = boned.Bones;
        ref var thing = ref Next(bones.Length);
        thing = new() { Meshes = boned.Meshes, First = used, Layer = boned.Object.Layer, Shadow = boned.Shadow && boned.Object.Layer != hands };
        Put(boned.Tint, boned.Glow, place.Translation + Vector3.UnitY, thing.Layer == hands ? .05f : .9f);
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (ref readonly var bone in bones)
        {
            var world = bone * place;
            (low, high) = (Vector3.Min(low, world.Translation), Vector3.Max(high, world.Translation));
            Put(world);
        }
        thing.Middle = (low + high) / 2;
        thing.Reach = Vector3.Distance(low, high) / 2 + .4f;
    }

    ref Thing Next(int bones)
    {
        if (count == things.Length) Array.Resize(ref things, count * 2);
        var needed = used + Head + bones * 3;
        if (needed > texels.Length) Array.Resize(ref texels, texels.Length * 2);
        return ref things[count++];
    }

    void Put(Color tint, Color glow, Vector3 at, float rim)
    {
        texels[used++] = new(tint.R * tint.R, tint.G * tint.G, tint.B * tint.B, rim);
        texels[used++] = new(glow.R * glow.R, glow.G * glow.G, glow.B * glow.B, open(at));
        texels[used++] = new(lamplight(at), 0);
    }

    void Put(in Matrix4x4 m)
    {
        texels[used++] = new(m.M11, m.M12, m.M13, m.M41);
        texels[used++] = new(m.M21, m.M22, m.M23, m.M42);
        texels[used++] = new(m.M31, m.M32, m.M33, m.M43);
    }

    void Upload()
    {
        var high = texels.Length / Width;
        fixed (Vector4* data = texels)
        {
            if (texture.Height == high) Rlgl.UpdateTexture(texture.Id, 0, 0, Width, Math.Max(1, (used + Width - 1) / Width), PixelFormat.UncompressedR32G32B32A32, data);
            else
            {
                if (texture.Id != 0) Rlgl.UnloadTexture(texture.Id);
                texture = new() { Id = Rlgl.LoadTexture(data, Width, high, PixelFormat.UncompressedR32G32B32A32, 1), Width = Width, Height = high };
            }
        }
    }

    public enum Part { World, Hands, Shadows }

    /// <summary>The part of a view of the sun in which they cast shadows, from -1 to 1; null if none does.</summary>
    public (Vector2 Low, Vector2 High)? Cast(in View view, int hands)
    {
        var (low, high, any) = (Vector2.One, -Vector2.One, false);
        for (var i = 0; i < count; i++)
        {
            ref var thing = ref things[i];
            if (!IsSeen(thing, view, Part.Shadows, hands, null)) continue;
            var middle = Vector3.Transform(thing.Middle, view.Matrix);
            var reach = thing.Reach * new Vector2(new Vector3(view.Matrix.M11, view.Matrix.M21, view.Matrix.M31).Length());
            (low, high, any) = (Vector2.Min(low, new Vector2(middle.X, middle.Y) - reach), Vector2.Max(high, new Vector2(middle.X, middle.Y) + reach), true);
        }
        return any ? (Vector2.Max(low, -Vector2.One), Vector2.Min(high, Vector2.One)) : null;
    }

    /// <summary>Draws those that a view sees; with an outline, those that it surrounds.</summary>
    public void Draw(Shading shading, in View view, Part part, int hands, bool clear = false, Outline? outline = null)
    {
        for (var i = 0; i < count; i++)
        {
            ref var thing = ref things[i];
            if (!IsSeen(thing, view, part, hands, outline)) continue;
            var detailed = outline != null ? view.Dressed * Outlined : thing.Single == null ? view.Dressed : view.Detailed;
            var far = part == Part.Shadows || Vector3.Distance(view.Eye, thing.Middle) - thing.Reach > detailed;
            if (thing.Single is { } single) Want(single, thing.First, far);
            else
                for (var k = 0; k < thing.Meshes!.Count; k++) Want(thing.Meshes[k], thing.First, far);
        }
        if (wanted.Count == 0) return;
        shading.Texture("bones", texture.Id, 0);
        foreach (var body in wanted)
        {
            Draw(shading, body.Fine, body.Near, clear);
            Draw(shading, body.Coarse, body.Far, clear);
        }
        wanted.Clear();
    }

    static bool IsSeen(in Thing thing, in View view, Part part, int hands, Outline? outline)
    {
        if (!ReferenceEquals(thing.Outline, outline) || !view.Layers.Has(thing.Layer)) return false;
        return part switch
        {
            Part.Hands => thing.Layer == hands,
            Part.Shadows => thing.Shadow && view.Sees(thing.Middle, thing.Reach),
            _ => thing.Layer != hands && view.Sees(thing.Middle, thing.Reach),
        };
    }

    void Want(Mesh mesh, int first, bool far)
    {
        if (!bodies.TryGetValue(mesh, out var body)) bodies[mesh] = body = new(mesh);
        if (body.Near.Count + body.Far.Count == 0) wanted.Add(body);
        (far ? body.Far : body.Near).Add(first);
    }

    void Draw(Shading shading, Triangles triangles, List<int> firsts, bool clear)
    {
        var (start, length) = clear ? (triangles.Solid, triangles.Clear) : (0, triangles.Solid);
        for (var done = 0; done < firsts.Count && length > 0; done += Most)
        {
            var copies = Math.Min(Most, firsts.Count - done);
            firsts.CopyTo(done, rows, 0, copies);
            shading.Set("rows", rows.AsSpan(0, copies));
            triangles.Draw(start, length, copies);
        }
        firsts.Clear();
    }

    /// <summary>Forgets all meshes, as when a game ends.</summary>
    public void Clear()
    {
        foreach (var body in bodies.Values)
        {
            body.Fine.Dispose();
            body.Coarse.Dispose();
        }
        bodies.Clear();
    }
}
