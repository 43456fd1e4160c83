namespace Brindle;

public sealed partial class Figure
{
    readonly List<Clothes> clothes = [];
    readonly List<InHand> weapons = [];
    readonly Dictionary<string, Paint> paints = [];
    IReadOnlyList<Mesh>? meshes;

    /// <summary>The weapon it holds: the one it took last.</summary>
    public InHand? InHand => weapons.Count > 0 ? weapons[^1] : null;

    public override IReadOnlyList<Mesh> Meshes => meshes ??= [.. from outfit in clothes.Select(worn => worn.Outfit).Prepend(Outfit)
                                                                  where outfit != null
                                                                  select paints.Count == 0 ? outfit.Mesh : outfit.Sew(paints)];

    /// <summary>Changes a paint of all that this one wears, such as "coat".</summary>
    public void Repaint(string name, Color color)
    {
        paints[name] = new(color, .05f);
        meshes = null;
    }

    internal void Wear(Clothes worn, bool on)
    {
        if (on) clothes.Add(worn); else clothes.Remove(worn);
        meshes = null;
    }

    internal void Hold(InHand weapon, bool on)
    {
        if (on) weapons.Add(weapon); else weapons.Remove(weapon);
        if (InHand != null) animator?.Clips = InHand.Weapon.Clips;
    }
}
