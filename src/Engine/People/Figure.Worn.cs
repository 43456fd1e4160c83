namespace Brindle;

public sealed partial class Figure
{
    readonly List<Clothes> clothes = [];
    readonly List<InHand> weapons = [];
    readonly Dictionary<string, Paint> paints = [];
    Mesh[]? meshes;

    /// <summary>The weapon it holds: the one it took last.</summary>
    public InHand? InHand => weapons.Count > 0 ? weapons[^1] : null;

    public override IReadOnlyList<Mesh> Meshes => meshes ??= [Tailor.Sew(Worn.Select(one => (one.Wears, Painted(one.Paints))))];

    /// <summary>Bare arms and hands have the skin of the face, whatever they come with.</summary>
    Paint? Skin => Worn.Select(one => one.Paints.TryGetValue("skin", out var skin) ? skin : (Paint?)null).LastOrDefault(skin => skin != null);

    IEnumerable<(Garment[] Wears, Dictionary<string, Paint> Paints)> Worn
    {
        get
        {
            if (Outfit != null) yield return (Outfit.Wears, Outfit.Paints);
            foreach (var worn in clothes)
            {
                yield return (worn.Wears, worn.Paints);
                if (worn.Outfit != null) yield return (worn.Outfit.Wears, worn.Outfit.Paints);
            }
        }
    }

    /// <summary>Changes a paint of all that this one wears, such as "coat".</summary>
    public void Repaint(string name, Color color)
    {
        paints[name] = new(color, .05f);
        meshes = null;
    }

    Dictionary<string, Paint> Painted(Dictionary<string, Paint> usual)
    {
        var all = new Dictionary<string, Paint>(usual);
        if (Skin is { } skin) all["skin"] = skin;
        foreach (var (name, paint) in paints) all[name] = paint;
        return all;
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
