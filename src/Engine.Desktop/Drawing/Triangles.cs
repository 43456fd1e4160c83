/*
 * Packs each corner of a mesh into 32 bytes and keeps the result on the graphics card, ready to be
 * drawn. Vertex squeezes the numbers in its constructor, and Triangles uploads an array of them
 * with the indices and tells OpenGL where each field lies. The layout is thus written down twice,
 * as the order of Vertex's fields and as the offsets given to Input, and both must change
 * together. Solid triangles come first in the index buffer, clear ones after them.
 */
using System.Runtime.InteropServices;
using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>A corner as the graphics card gets it.</summary>
/// <param name="width">Of a line, in metres: negative to its other side.</param>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
readonly struct Vertex(in Corner corner, Vector3 lamplight = default, float width = 0)
{
    public readonly Vector3 At = corner.At;
    readonly sbyte x = (sbyte)MathF.Round(corner.Normal.X * 127), y = (sbyte)MathF.Round(corner.Normal.Y * 127), z = (sbyte)MathF.Round(corner.Normal.Z * 127);
    /// <summary>
    /// One byte, so bones can only be numbered 0 to 255.
    /// </summary>
    readonly byte bone = (byte)corner.Bone;
    readonly byte red = Byte(corner.Color.R), green = Byte(corner.Color.G), blue = Byte(corner.Color.B);
    readonly byte open = Byte(corner.Color.A < 1 ? corner.Color.A : corner.Open);             // what is clear has no shade
    readonly byte lampRed = Light(corner, lamplight.X), lampGreen = Light(corner, lamplight.Y), lampBlue = Light(corner, lamplight.Z);
    /// <summary>
    /// A negative gloss means glow: it becomes 0 here and goes into the three lamp bytes instead.
    /// </summary>
    readonly byte gloss = Byte(corner.Gloss);
    /// <summary>
    /// The last number has two uses: without a width it is the grain, else the width in tenths of a
    /// millimetre, so .05 becomes 500. A short ends near 3.27 metres.
    /// </summary>
    readonly short withinX = Within(corner, corner.Within.X), withinY = Within(corner, corner.Within.Y), withinZ = Within(corner, corner.Within.Z), grain = width == 0 ? (short)corner.Grain : (short)(width * 10000);

    public static Vertex[] Of(ReadOnlySpan<Corner> corners)
    {
        var all = new Vertex[corners.Length];
        for (var i = 0; i < all.Length; i++) all[i] = new(corners[i]);
        return all;
    }

    /// <summary>People are small, and what they wear is fine.</summary>
    static short Within(in Corner corner, float metres) => (short)Math.Clamp(metres * (corner.Grain >= Grain.Cloth ? 2048 : 256), short.MinValue, short.MaxValue);

    static byte Byte(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + .5f);

    /// <summary>Up to 16 times white, finer where it is dark. What glows is lit by itself.</summary>
    static byte Light(in Corner corner, float lamp)
    {
        var light = lamp + MathF.Max(0, -corner.Gloss);
        // Light 0.01 gives 26, 1 gives 186 and 16 gives 255. To undo it, a reader takes the square
        // s of the stored part of 1 and computes s / (1.06 - s).
        return Byte(MathF.Sqrt(1.06f * light / (1 + light)));
    }
}

/// <summary>Triangles on the graphics card.</summary>
sealed unsafe class Triangles : IDisposable
{
    const int Byte = 0x1400, UnsignedByte = 0x1401, Short = 0x1402, Float = 0x1406;

    readonly uint array, corners, order;

    /// <summary>How many corners are drawn; after the solid ones come those that are clear, like glass.</summary>
    public int Solid { get; }
    public int Clear { get; }

    public Triangles(Mesh mesh)
        : this(Vertex.Of(mesh.Corners), [.. mesh.SolidTriangles, .. mesh.ClearTriangles], mesh.SolidTriangles.Length) { }

    /// <summary>
    /// Here solid counts indices, not triangles. As they are ushorts, one mesh can reach 65536
    /// corners at most.
    /// </summary>
    public Triangles(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> triangles, int solid)
    {
        using var counted = Spent.On("uploads");
        (Solid, Clear) = (solid, triangles.Length - solid);
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (Vertex* first = vertices) corners = Rlgl.LoadVertexBuffer(first, vertices.Length * sizeof(Vertex), false);
        Input(0, 3, Float, false, 0);
        Input(1, 3, Byte, true, 12);
        // Not normalised, so bone 7 arrives as 7 and not as 7/255.
        Input(2, 1, UnsignedByte, false, 15);
        Input(3, 4, UnsignedByte, true, 16);
        Input(4, 4, UnsignedByte, true, 20);
        Input(5, 4, Short, false, 24);
        // The vertex array remembers this buffer, so it must be loaded before the array is
        // disabled.
        fixed (ushort* first = triangles) order = Rlgl.LoadVertexBufferElement(first, triangles.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    static void Input(uint place, int parts, int type, bool normalised, int start)
    {
        Rlgl.SetVertexAttribute(place, parts, type, normalised, sizeof(Vertex), start);
        Rlgl.EnableVertexAttribute(place);
    }

    /// <summary>
    /// Both are counted in indices: Solid and Clear as start and count draw just the clear ones.
    /// </summary>
    public void Draw(int start, int count)
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElements(start, count, null);
    }

    public void Draw(int start, int count, int copies)
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElementsInstanced(start, count, null, copies);
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(corners);
        Rlgl.UnloadVertexBuffer(order);
    }
}
