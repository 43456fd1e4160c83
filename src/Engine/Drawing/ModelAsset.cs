namespace Brindle;

/// <summary>A mesh put together from shaped parts. docs/drawing.md tells how to write one.</summary>
public sealed class ModelAsset : Asset
{
    public List<Part> Parts = [];

    /// <summary>By name. They also take the place of those in the models that it uses.</summary>
    public Dictionary<string, Paint> Paints = [];

    Mesh? mesh;

    public ModelAsset() { }

    /// <summary>Of what code has built.</summary>
    public ModelAsset(Mesh mesh) => this.mesh = mesh;

    /// <summary>Built when it is asked for the first time.</summary>
    public Mesh Mesh
    {
        get
        {
            lock (Parts) return mesh ??= Make();
        }
    }

    Mesh Make()
    {
        using var counted = Spent.On("models");
        return new MeshBuilder().Add(this, Matrix4x4.Identity).Finish();
    }

    /// <summary>Builds the meshes of many on all processors.</summary>
    internal static void Build(IEnumerable<ModelAsset> models) => Parallel.ForEach(Lacking(models), model => _ = model.Mesh);

    /// <summary>The same beside the game for all that content has named so far: what shots, deaths and newcomers bring along.</summary>
    internal static void BuildAhead()
    {
        var wanted = Lacking(Assets.Known.OfType<ModelAsset>());
        Task.Run(() => { foreach (var model in wanted) _ = model.Mesh; });
    }

    /// <summary>What they are made of is read here, since only the game's thread reads.</summary>
    static ModelAsset[] Lacking(IEnumerable<ModelAsset> models)
    {
        var wanted = models.Distinct().Where(model => model.mesh == null).ToArray();
        var known = new HashSet<ModelAsset>();
        foreach (var model in wanted) model.Meet(known);
        if (wanted.Length > 0) _ = Palette.Shared;
        return wanted;
    }

    void Meet(HashSet<ModelAsset> known)
    {
        if (!known.Add(this)) return;
        foreach (var part in Parts)
            if (part.Shape.Name == "use") Assets.Get<ModelAsset>(part.Of)?.Meet(known);
    }

    protected internal override void Check() => _ = Mesh;
}
