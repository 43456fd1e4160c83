using System.Runtime.InteropServices;
using Raylib_cs;
namespace Brindle.Bench;

/// <summary>Makes a processor that draws by itself as quick as a graphics card: every call is made, but those for triangles do nothing.</summary>
static unsafe class NoTriangles
{
    /// <summary>Once there is a window: Raylib keeps the driver's operations in variables, by name.</summary>
    public static void Begin()
    {
        var raylib = NativeLibrary.Load("raylib", typeof(Raylib).Assembly, null);
        Replace("DrawElements", (nint)(delegate* unmanaged<uint, int, uint, void*, void>)&DrawElements);
        Replace("DrawElementsInstanced", (nint)(delegate* unmanaged<uint, int, uint, void*, int, void>)&DrawCopies);
        Replace("DrawArrays", (nint)(delegate* unmanaged<uint, int, int, void>)&DrawArrays);
        Replace("Clear", (nint)(delegate* unmanaged<uint, void>)&Clear);
        Replace("BlitFramebuffer", (nint)(delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void>)&Copy);

        void Replace(string name, nint with) => *(nint*)NativeLibrary.GetExport(raylib, "glad_gl" + name) = with;
    }

    [UnmanagedCallersOnly] static void DrawElements(uint mode, int count, uint type, void* order) { }
    [UnmanagedCallersOnly] static void DrawCopies(uint mode, int count, uint type, void* order, int copies) { }
    [UnmanagedCallersOnly] static void DrawArrays(uint mode, int first, int count) { }
    [UnmanagedCallersOnly] static void Clear(uint what) { }
    [UnmanagedCallersOnly] static void Copy(int x, int y, int right, int top, int toX, int toY, int toRight, int toTop, uint what, uint filter) { }
}
