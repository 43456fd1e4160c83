using System.Runtime.InteropServices;
using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>Flashes, sparks, dust, trails and marks: small flat pictures, all in few calls.</summary>
sealed unsafe class Sprites
{
    const int Most = 4096;

    [StructLayout(LayoutKind.Sequential, Pack = 1)]
    struct Corner
    {
        public Vector3 At;
        public Vector2 On;                                      // from -1 to 1 on the picture; the kind of it is added to x four times
        public byte Red, Green, Blue, Alpha;
        public float Above, Turn;                               // its floor, as a part of the height in which it fades in; how far its outline is turned
        public float Deep;                                      // how far it reaches towards the eye, and away from it; 0 if it is flat
        public float Heat;                                      // from 0, for smoke, to 1, for white fire
    }

    /// <summary>The pictures in sprite.frag.</summary>
    public enum Picture { Glow, Puff, Streak, Star, Chip, Flame, Foam, Ring, Hole, Crack, Stain, Scorch, Splash, Dash }

    readonly Corner[] corners = new Corner[Most * 4];
    readonly List<(int First, bool Clouds)> runs = [];          // of those that are drawn alike
    uint array, buffer;

    public int Count { get; private set; }

    const float Fastest = 60;                                   // metres a second; quicker eyes have jumped

    const float Wide = 2.5f;                                    // a window's width, at most, in heights

    double when;
    Vector3 ahead, across;
    float steep;

    /// <summary>What is behind or beside the view takes no room from what is in it.</summary>
    bool Sees(Vector3 at, Vector3 right, Vector3 up)
    {
        if (Held != null) return true;
        var (way, reach) = (at - Eye, right.Length() + up.Length());
        var deep = Vector3.Dot(way, ahead) + reach;
        return deep > 0 && MathF.Abs(Vector3.Dot(way, across)) < deep * steep + reach;
    }

    public Vector3 Eye { get; private set; }

    /// <summary>How the eye moves, in metres a second: what stands in the air flies past it.</summary>
    public Vector3 Moves { get; private set; }

    /// <summary>A pixel at one metre in a field of 50 degrees.</summary>
    public const float Plain = .0013f;

    /// <summary>How large a pixel is at one metre, if the picture has 720 rows.</summary>
    public float Pixel { get; private set; }

    /// <summary>What is added next fades out towards this height, so that ground and water don't cut it.</summary>
    public float Floor = float.NegativeInfinity;

    /// <summary>What is added next burns: from 0 to 1.</summary>
    public float Heat;

    /// <summary>What is added next belongs to the hands before this camera.</summary>
    public Camera? Held;

    public void Begin(Camera camera)
    {
        var (eye, seconds) = (camera.Position, (float)(Time.Now - when));
        if (seconds > 0) Moves = (eye - Eye) / seconds is var moves && moves.Length() < Fastest ? moves : default;
        (Eye, when, Count, Floor, Heat, Held) = (eye, Time.Now, 0, float.NegativeInfinity, 0, null);
        runs.Clear();
        (ahead, across, steep) = (camera.Object.Forward, camera.Object.Right, MathF.Tan(camera.FieldOfView * MathF.PI / 360) * Wide);
        Pixel = MathF.Tan(camera.FieldOfView * MathF.PI / 360) / 360;
    }

    /// <summary>Turned to the eye.</summary>
    public void Add(Picture picture, Vector3 at, float size, Vector4 color, float turn = 0)
    {
        if (picture is Picture.Puff or Picture.Flame)           // lit from above: only their outlines turn
        {
            var ahead = Vector3.Normalize(at - Eye);
            var side = Vector3.Normalize(Vector3.Cross(ahead, MathF.Abs(ahead.Y) > .99f ? Vector3.UnitX : Vector3.UnitY));
            Add(picture, at, side * size, Vector3.Cross(side, ahead) * size, color, size * .7f, turn);
            return;
        }
        var away = Vector3.Normalize(at - Eye);
        var right = Vector3.Normalize(Vector3.Cross(away, MathF.Abs(away.Y) > .99f ? Vector3.UnitX : Vector3.UnitY));
        var up = Vector3.Cross(right, away);
        var (sin, cos) = MathF.SinCos(turn);
        Add(picture, at, (right * cos + up * sin) * size, (up * cos - right * sin) * size, color, size * .7f, turn);
    }

    /// <summary>A thin line that is as thin near by, and never fills the view.</summary>
    public void AddDash(Vector3 from, Vector3 to, float width, Vector4 color)
    {
        var side = Vector3.Cross(to - from, (from + to) / 2 - Eye);
        if (Count == Most || side.LengthSquared() < 1e-12f) return;
        side = Vector3.Normalize(side);
        Vector3 Wide(Vector3 at) => side * Math.Clamp(width, Vector3.Distance(at, Eye) * Pixel * 2.2f, Vector3.Distance(at, Eye) * Pixel * 6);
        var (a, b) = (Wide(from), Wide(to));
        Set(0, Picture.Dash, from - a, color);
        Set(1, Picture.Dash, to - b, color);
        Set(2, Picture.Dash, to + b, color);
        Set(3, Picture.Dash, from + a, color);
        Count++;
    }

    /// <summary>From one point to another, its width turned to the eye.</summary>
    public void Add(Picture picture, Vector3 from, Vector3 to, float width, Vector4 color)
    {
        var (along, middle) = ((to - from) / 2, (from + to) / 2);
        var side = Vector3.Cross(along, middle - Eye);
        if (side.LengthSquared() > 1e-12f) Add(picture, middle, along, Vector3.Normalize(side) * width, color);
    }

    /// <param name="soft">In how many metres above its floor it fades in; 0 if it lies there.</param>
    public void Add(Picture picture, Vector3 at, Vector3 right, Vector3 up, Vector4 color, float soft = 0, float turn = 0)
    {
        if (Count == Most || !Sees(at, right, up)) return;
        for (var k = 0; k < 4; k++)
        {
            var corner = at + right * (k is 1 or 2 ? 1 : -1) + up * (k > 1 ? 1 : -1);
            Set(k, picture, corner, color, soft > 0 ? MathF.Min((corner.Y - Floor) / soft, 1e6f) : 1, turn, soft);
        }
        Count++;
    }

    void Set(int k, Picture picture, Vector3 at, Vector4 color, float above = 1, float turn = 0, float deep = 0)
    {
        var clouds = picture is Picture.Puff or Picture.Flame;
        if (k == 0 && (runs.Count == 0 || runs[^1].Clouds != clouds)) runs.Add((Count, clouds));
        corners[Count * 4 + k] = new()
        {
            At = Held?.FromHands(at) ?? at,
            On = new((int)picture * 4 + (k is 1 or 2 ? 1 : -1), k > 1 ? 1 : -1),
            Above = above,
            Turn = turn,
            Deep = deep,
            Heat = Heat,
            Red = Byte(color.X),
            Green = Byte(color.Y),
            Blue = Byte(color.Z),
            Alpha = Byte(color.W),
        };
    }

    static byte Byte(float value) => (byte)(Math.Clamp(value, 0, 1) * 255);

    public void Draw(Shading plain, Shading cloudy)
    {
        if (Count == 0) return;
        fixed (Corner* first = corners) Rlgl.UpdateVertexBuffer(buffer, first, Count * 4 * sizeof(Corner), 0);
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableVertexArray(array);
        for (var i = 0; i < runs.Count; i++)
        {
            (runs[i].Clouds ? cloudy : plain).Use();
            Rlgl.DrawVertexArrayElements(runs[i].First * 6, ((i + 1 < runs.Count ? runs[i + 1].First : Count) - runs[i].First) * 6, null);
        }
        Rlgl.EnableBackfaceCulling();
    }

    /// <summary>Before the first shot needs it.</summary>
    public void Load()
    {
        const int Float = 0x1406, UnsignedByte = 0x1401;
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (Corner* first = corners) buffer = Rlgl.LoadVertexBuffer(first, corners.Length * sizeof(Corner), true);
        foreach (var (place, parts, type, start) in (ReadOnlySpan<(uint, int, int, int)>)[(0, 3, Float, 0), (1, 2, Float, 12), (2, 4, UnsignedByte, 20), (3, 4, Float, 24)])
        {
            Rlgl.SetVertexAttribute(place, parts, type, type == UnsignedByte, sizeof(Corner), start);
            Rlgl.EnableVertexAttribute(place);
        }
        var order = new ushort[Most * 6];
        for (var i = 0; i < order.Length; i++) order[i] = (ushort)(i / 6 * 4 + "012023"[i % 6] - '0');
        fixed (ushort* first = order) Rlgl.LoadVertexBufferElement(first, order.Length * sizeof(ushort), false);
    }
}
