using System.Diagnostics.CodeAnalysis;
namespace Brindle;

/// <summary>
/// Where the middle of the palm goes on a part of a weapon, how the hand lies there, how far fingers and trigger finger are bent, and how far
/// the thumb lies across the palm and is bent itself ("tip"), both as far as the fingers if nothing is said: "magazine at -.02 -.1 -.05 turn 78 -14 0 curl .6 index .45 thumb .1".
/// Hands that reach far around something bend less at the knuckles than at the next joint: "knuckles .6".
/// </summary>
public readonly record struct Grip(Bone Part, Vector3 At, Quaternion Turn, float Curl, float Index, float Thumb, float Tip, float Knuckles = 1) : IParsable<Grip>
{
    public static Grip Parse(string text, IFormatProvider? provider = null)
    {
        var words = new Words(text);
        var part = words.Next("weapon, magazine or slide");
        if (!Enum.TryParse<Bone>(part, ignoreCase: true, out var bone) || bone is not (Bone.Weapon or Bone.Magazine or Bone.Slide)) throw new FormatException($"'{part}' should be weapon, magazine or slide");
        var grip = new Grip(bone, default, Quaternion.Identity, .7f, .7f, float.NaN, float.NaN);
        while (!words.Over)
            grip = words.Next("at") switch
            {
                "at" => grip with { At = words.Point("x y z") },
                "turn" => grip with { Turn = Angles.Turn(words.Point("degrees about x y z")) },
                "curl" => grip with { Curl = words.Number("how far fingers are bent") },
                "index" => grip with { Index = words.Number("how far the trigger finger is bent") },
                "thumb" => grip with { Thumb = words.Number("how far the thumb lies across") },
                "tip" => grip with { Tip = words.Number("how far the thumb itself is bent") },
                "knuckles" => grip with { Knuckles = words.Number("what share of their bend they have at the knuckles") },
                var word => throw new FormatException($"a grip has no '{word}'" + Nearest.Hint(word, ["at", "turn", "curl", "index", "thumb", "tip", "knuckles"])),
            };
        return grip with { Thumb = float.IsNaN(grip.Thumb) ? grip.Curl : grip.Thumb, Tip = float.IsNaN(grip.Tip) ? grip.Curl : grip.Tip };
    }

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Grip grip) => Try.Parse(text, out grip);
}
