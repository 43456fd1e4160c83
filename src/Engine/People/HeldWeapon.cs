namespace Brindle;

/// <summary>
/// A weapon's look and how hands hold it. It lies along -z, its muzzle ahead; its parts hang on "weapon", "magazine" and "slide",
/// which is a bolt on some.
/// </summary>
public sealed class HeldWeapon : Asset
{
    static readonly string[] bones = ["weapon", "magazine", "slide"];

    /// <summary>Clips of this name first: "pistol", "sniper"; see <see cref="Animator.Clips"/>.</summary>
    public string Clips = "";

    /// <summary>Where shots leave it.</summary>
    public Vector3 Muzzle;

    /// <summary>Where spent cases leave it, to its right.</summary>
    public Vector3 Port = new(.02f, .036f, -.01f);

    /// <summary>Where hands take hold of it, by number: clips speak of "hold 1", "hold 2".</summary>
    public Grip[] Right = [], Left = [];

    public Part[] Parts = [];
    public Dictionary<string, Paint> Paints = [];

    Mesh[]? meshes;

    internal Mesh[] Meshes => meshes ??= [new MeshBuilder(name => Array.IndexOf(bones, name) is >= 0 and var bone ? (bone, default) : null).Add(Parts, Paints).Finish()];

    protected internal override void Check() => _ = Meshes;
}
