using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>Raylib's messages. Where there is no display, Raylib goes on until it crashes: this ends the program first.</summary>
static unsafe class Messages
{
    const string NoWindow = """
        The game can't open a window: it needs a display and OpenGL 3.3.
        On a machine without a screen, try: xvfb-run -s "-screen 0 1280x720x24" ./play
        """;

    public static void Hear()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Say);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Say(int level, sbyte* format, sbyte* values)
    {
        var text = Logging.GetLogMessage((nint)format, (nint)values);
        Log.Say(text);
        if (!text.StartsWith("GLFW: Failed to initialize")) return;
        Console.Error.WriteLine(NoWindow);
        Environment.Exit(1);
    }
}
