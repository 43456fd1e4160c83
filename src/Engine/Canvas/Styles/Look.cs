using System.Diagnostics.CodeAnalysis;
using System.Reflection;
namespace Brindle;

/// <summary>
/// How a surface looks. Styles name them, and their variants: "point done". Hover, Press, Off and the variants tell only what
/// they change.
/// </summary>
public sealed class Look : IParsable<Look>
{
    /// <summary>From above to below.</summary>
    public Color? Top, Bottom;
    public Color? Edge, EdgeEnd;

    /// <summary>In units; without it as thin as can be. Below 0 the edge grows outwards.</summary>
    public float? EdgeWidth;

    /// <summary>The colour of letters and icons on it.</summary>
    public Color? Ink;
    public Color? Glow;
    public float? Radius;

    /// <summary>How far its shadow and its glow reach.</summary>
    public float? Shadow, Blur;
    public float? Scale;

    /// <summary>Leans to the right, in degrees.</summary>
    public float? Slant;

    /// <summary>Shows what lies behind it blurred.</summary>
    public bool? Glass;

    /// <summary>Keeps the pointer from what lies behind it.</summary>
    public bool? Solid;

    public Look? Hover, Press, Off;
    public Dictionary<string, Look>? Variants;

    static readonly FieldInfo[] fields = typeof(Look).GetFields();

    Surface? normal;
    Surface[]? others;                                      // hovered, pressed, off
    Look? on;

    internal Surface Normal => normal ??= new(this);

    /// <summary>With the changes that another one names.</summary>
    internal Look With(Look? changes)
    {
        if (changes == null) return this;
        var look = new Look();
        foreach (var field in fields) field.SetValue(look, field.GetValue(changes) ?? field.GetValue(this));
        return look;
    }

    /// <summary>What it looks like now on something that answers to the player.</summary>
    internal Surface At(Control? control)
    {
        if (control == null) return Normal;
        var now = Follow(control);
        if (control is not Toggle { Way: > 0 } toggle || Variants?.GetValueOrDefault("on") is not { } change) return now;
        on ??= With(change);
        return Surface.Mix(now, on.Follow(control), toggle.Way);
    }

    Surface Follow(Control control)
    {
        others ??= [With(Hover).Normal, With(Press).Normal, With(Off).Normal];
        return !control.Interactable ? others[2] : Surface.Mix(Surface.Mix(Normal, others[0], control.Warmth), others[1], control.Depth);
    }

    // ---- Names

    public static implicit operator Look(string name)
    {
        if (TryParse(name, null, out var look)) return look;
        Log.Error(Missing(name));
        return new();
    }

    public static Look Parse(string name, IFormatProvider? provider = null) =>
        TryParse(name, provider, out var look) ? look : throw new FormatException(Missing(name));

    public static bool TryParse([NotNullWhen(true)] string? name, IFormatProvider? provider, [MaybeNullWhen(false)] out Look look) =>
        (look = name == null ? null : Styles.Now.Find(name)) != null;

    static string Missing(string name) => $"there is no look '{name}'{Nearest.Hint(name, Styles.Now.Looks.Keys)}";
}
