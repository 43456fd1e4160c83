namespace Brindle;

/// <summary>How something is that clips move: away from its usual place, and more.</summary>
struct Spot
{
    public Vector3 At;
    public Quaternion Turn;
    public float Hold;      // hands: 0 free, 1 on the weapon's first grip, 2 on its second...; feet: 1 hangs from the leg
    public float Curl;      // fingers: 0 straight, 1 a fist
    public float Bend;      // lifts the elbow, or turns the knee outwards, in degrees
    public float Size;      // 0 hides it
    public float Alpha;

    public Spot(float[] values, float unit)
    {
        float Of(Channel channel) => values[(int)channel];
        At = new Vector3(Of(Channel.Right), Of(Channel.Up), -Of(Channel.Ahead)) * unit;
        Turn = Angles.Turn(new Vector3(-Of(Channel.Lean), -Of(Channel.Turn), -Of(Channel.Tilt)));
        (Hold, Curl, Bend, Size, Alpha) = (Of(Channel.Hold), Of(Channel.Curl), Of(Channel.Bend), Of(Channel.Size), Of(Channel.Alpha));
    }

    public static Spot Mix(in Spot a, in Spot b, float t) => new()
    {
        At = Vector3.Lerp(a.At, b.At, t),
        Turn = Quaternion.Lerp(a.Turn, b.Turn, t),
        Hold = float.Lerp(a.Hold, b.Hold, t),
        Curl = float.Lerp(a.Curl, b.Curl, t),
        Bend = float.Lerp(a.Bend, b.Bend, t),
        Size = float.Lerp(a.Size, b.Size, t),
        Alpha = float.Lerp(a.Alpha, b.Alpha, t),
    };

    /// <summary>On top of what it is: a breath, a recoil, a flinch.</summary>
    public void Add(in Spot more, float weight)
    {
        At += more.At * weight;
        Turn *= Quaternion.Lerp(Quaternion.Identity, more.Turn, weight);
        Hold += more.Hold * weight;
        Curl += more.Curl * weight;
        Bend += more.Bend * weight;
        Size += more.Size * weight;
        Alpha += more.Alpha * weight;
    }
}
