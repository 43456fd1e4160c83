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
            lock (Parts) return mesh ??= new MeshBuilder().Add(this, Matrix4x4.Identity).Finish();
        }
    }

    protected internal override void Check() => _ = Mesh;
}
