namespace Brindle;

public sealed partial class Figure
{
    readonly List<Clothes> clothes = [];
    readonly List<InHand> weapons = [];
    readonly Dictionary<string, Paint> paints = [];
    Mesh[] meshes = [];                                 // those it shows until what it wears now is sewn
    Task<Mesh>? sewing;
    bool dressed;

    /// <summary>The weapon it holds: the one it took last.</summary>
    public InHand? InHand => weapons.Count > 0 ? weapons[^1] : null;

    public override IReadOnlyList<Mesh> Meshes
    {
        get
        {
            if (!dressed) (sewing, dressed) = (Tailor.Sew(Worn.Select(one => (one.Wears, Painted(one.Paints)))), true);
            if (sewing != null && (sewing.IsCompleted || Time.Clock is DrivenClock)) Finish();
            return meshes;
        }
    }

    /// <summary>Dresses many at once, and waits for it: for scenes that nobody sees yet.</summary>
    internal static void Dress(IEnumerable<Boned> people)
    {
        var waiting = people.OfType<Figure>().Where(figure => figure.Meshes.Count == 0).ToArray();
        foreach (var figure in waiting) figure.Finish();
    }

    void Finish()
    {
        if (sewing == null) return;
        var sewn = sewing;
        sewing = null;                                  // what can't be sewn is told once
        meshes = [sewn.Result];
        Pack = Around(sewn.Result, Bone.Pack);
    }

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
        dressed = false;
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
        dressed = false;
    }

    internal void Hold(InHand weapon, bool on)
    {
        if (on) weapons.Add(weapon); else weapons.Remove(weapon);
        if (InHand != null) animator?.Clips = InHand.Weapon.Clips;
    }
}
