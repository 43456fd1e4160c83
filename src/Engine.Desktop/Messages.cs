using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>Raylib's messages. Where there is no display, Raylib goes on until it crashes: this ends the program first.</summary>
static unsafe class Messages
{
    const string NoWindow = "The game can't open a window: it needs a display and OpenGL 3.3. A newer driver for the graphics card may help.";
    const string WithoutScreen = """On a machine without a screen, try: xvfb-run -s "-screen 0 1280x720x24" ./play""";

    /// <summary>GLFW's codes for: no OpenGL, not in this version, the system doesn't let it, not with these colours, no display.</summary>
    static readonly string[] fatal = ["65542", "65543", "65544", "65545", "65550"];

    /// <summary>Whether the processor has to draw, since there is no graphics card.</summary>
    public static bool IsSoftware { get; private set; }

    static readonly string[] software = ["llvmpipe", "softpipe", "SwiftShader", "Basic Render"];

    public static void Hear()
    {
        Raylib.SetTraceLogCallback(&Say);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Say(int level, sbyte* format, sbyte* values)
    {
        var text = Logging.GetLogMessage((nint)format, (nint)values);
        IsSoftware |= text.Contains("Renderer:") && software.Any(text.Contains);
        if (level >= (int)TraceLogLevel.Warning && !text.StartsWith("FONT")) Log.Tell(text);     // letters may be as large as they like
        if (Raylib.IsWindowReady() || !text.StartsWith("GLFW: Error") || !fatal.Any(text.Contains)) return;
        Log.Say(NoWindow);
        Notice.Show(File.Exists("/usr/bin/xvfb-run") ? $"{NoWindow}\n{WithoutScreen}" : NoWindow);
        Environment.Exit(1);
    }
}
