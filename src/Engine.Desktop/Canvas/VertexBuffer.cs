/*
 * Keeps corners in a list that callers fill, copies them to the graphics card with Upload and
 * draws a range of them with Draw, making the buffer anew whenever the list outgrows it.
 */
using System.Runtime.InteropServices;
using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>Triangles on the graphics card. T is a struct of floats; parts says how many of them each shader input takes.</summary>
sealed unsafe class VertexBuffer<T>(params int[] parts) where T : unmanaged
{
    const int Float = 0x1406;

    public readonly List<T> Corners = [];
    uint array, buffer;
    int room;

    public void Upload()
    {
        if (Corners.Count > room) Grow();
        fixed (T* first = CollectionsMarshal.AsSpan(Corners))
            Rlgl.UpdateVertexBuffer(buffer, first, Corners.Count * sizeof(T), 0);
    }

    public void Draw(int first, int count)
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArray(first, count);
        Rlgl.DisableVertexArray();
    }

    void Grow()
    {
        // The old contents need no copying, because Upload writes all corners right after.
        Close();
        room = Math.Max(4096, Corners.Count * 2);
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        buffer = Rlgl.LoadVertexBuffer(null, room * sizeof(T), true);
        // Inputs lie one behind the other, with start in bytes: parts of 2 and 3 would begin at 0
        // and 8.
        for (int i = 0, start = 0; i < parts.Length; start += parts[i++] * sizeof(float))
        {
            Rlgl.SetVertexAttribute((uint)i, parts[i], Float, false, sizeof(T), start);
            Rlgl.EnableVertexAttribute((uint)i);
        }
        Rlgl.DisableVertexArray();
    }

    public void Close()
    {
        if (room == 0) return;
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(buffer);
        // Marks the buffer as gone, so that a second Close does nothing and the next Upload with
        // corners makes a new one.
        room = 0;
    }
}
