using System.Runtime.InteropServices;
using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>Flashes, sparks, dust, trails and marks: small flat pictures, all in one call.</summary>
sealed unsafe class Sprites
{
    const int Most = 4096;

    [StructLayout(LayoutKind.Sequential, Pack = 1)]
    struct Corner
    {
        public Vector3 At;
        public Vector2 On;                                      // from -1 to 1 on the picture; the kind of it is added to x four times
        public byte Red, Green, Blue, Alpha;
    }

    /// <summary>The pictures in sprite.frag.</summary>
    public enum Picture { Glow, Puff, Streak, Star, Chip, Hole, Crack, Stain, Scorch, Splash }

    readonly Corner[] corners = new Corner[Most * 4];
    uint array, buffer;
    int count;

    public Vector3 Eye { get; private set; }

    public void Begin(Vector3 eye) => (Eye, count) = (eye, 0);

    /// <summary>Turned to the eye.</summary>
    public void Add(Picture picture, Vector3 at, float size, Vector4 color, float turn = 0)
    {
        var away = Vector3.Normalize(at - Eye);
        var right = Vector3.Normalize(Vector3.Cross(away, MathF.Abs(away.Y) > .99f ? Vector3.UnitX : Vector3.UnitY));
        var up = Vector3.Cross(right, away);
        var (sin, cos) = MathF.SinCos(turn);
        Add(picture, at, (right * cos + up * sin) * size, (up * cos - right * sin) * size, color);
    }

    /// <summary>From one point to another, its width turned to the eye.</summary>
    public void Add(Picture picture, Vector3 from, Vector3 to, float width, Vector4 color)
    {
        var (along, middle) = ((to - from) / 2, (from + to) / 2);
        var side = Vector3.Cross(along, middle - Eye);
        if (side.LengthSquared() > 1e-12f) Add(picture, middle, along, Vector3.Normalize(side) * width, color);
    }

    public void Add(Picture picture, Vector3 at, Vector3 right, Vector3 up, Vector4 color)
    {
        if (count == Most) return;
        for (var k = 0; k < 4; k++)
        {
            var (x, y) = (k is 1 or 2 ? 1 : -1, k > 1 ? 1 : -1);
            corners[count * 4 + k] = new()
            {
                At = at + right * x + up * y, On = new((int)picture * 4 + x, y),
                Red = Byte(color.X), Green = Byte(color.Y), Blue = Byte(color.Z), Alpha = Byte(color.W),
            };
        }
        count++;
    }

    static byte Byte(float value) => (byte)(Math.Clamp(value, 0, 1) * 255);

    public void Draw()
    {
        if (count == 0) return;
        if (array == 0) Create();
        fixed (Corner* first = corners) Rlgl.UpdateVertexBuffer(buffer, first, count * 4 * sizeof(Corner), 0);
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElements(0, count * 6, null);
        Rlgl.EnableBackfaceCulling();
    }

    void Create()
    {
        const int Float = 0x1406, UnsignedByte = 0x1401;
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (Corner* first = corners) buffer = Rlgl.LoadVertexBuffer(first, corners.Length * sizeof(Corner), true);
        foreach (var (place, parts, type, start) in (ReadOnlySpan<(uint, int, int, int)>)[(0, 3, Float, 0), (1, 2, Float, 12), (2, 4, UnsignedByte, 20)])
        {
            Rlgl.SetVertexAttribute(place, parts, type, type == UnsignedByte, sizeof(Corner), start);
            Rlgl.EnableVertexAttribute(place);
        }
        var order = new ushort[Most * 6];
        for (var i = 0; i < order.Length; i++) order[i] = (ushort)(i / 6 * 4 + "012023"[i % 6] - '0');
        fixed (ushort* first = order) Rlgl.LoadVertexBufferElement(first, order.Length * sizeof(ushort), false);
    }
}
