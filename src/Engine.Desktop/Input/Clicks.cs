using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>
/// What the mouse's buttons did since the frame before. Raylib only knows how they are now, and would miss a click that is shorter than a
/// frame. So with X this looks through the events that wait for it, and Windows tells each one that Raylib takes. On macOS such clicks are lost.
/// </summary>
static unsafe partial class Clicks
{
    static readonly List<(Key Button, bool Down, Vector2 At)> seen = [];

    static Clicks()
    {
        if (OperatingSystem.IsWindows()) HearMessages(Taking, &Hear, 0, CurrentThread());
    }

    /// <summary>How far the wheel was turned.</summary>
    public static int Wheel { get; private set; }

    /// <summary>Lets Raylib take all that has happened, and returns what the buttons did, in that order, and where, in pixels.</summary>
    public static List<(Key Button, bool Down, Vector2 At)> Poll()
    {
        seen.Clear();
        Wheel = 0;
        if (display != 0) CheckEvents(display, room, &Note, 0);
        Raylib.PollInputEvents();
        return seen;
    }

    // ---- X

    const int Press = 4, Release = 5;

    /// <summary>X counts the wheel among the buttons.</summary>
    const int WheelUp = 4, WheelDown = 5;

    static readonly nint display = OperatingSystem.IsLinux() ? CurrentDisplay() : 0;
    static readonly byte* room = (byte*)NativeMemory.Alloc(192);        // for the event that is never taken

    [StructLayout(LayoutKind.Explicit)]
    readonly struct Event
    {
        [FieldOffset(0)] public readonly int Kind;
        [FieldOffset(64)] public readonly int X;
        [FieldOffset(68)] public readonly int Y;
        [FieldOffset(84)] public readonly int Button;
    }

    /// <summary>Answers that the event shall stay where it is.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Note(nint display, Event* met, nint nothing)
    {
        if (met->Kind is not (Press or Release)) return 0;
        var button = met->Button switch { 1 => Key.MouseLeft, 2 => Key.MouseMiddle, 3 => Key.MouseRight, _ => Key.None };
        if (button != Key.None) seen.Add((button, met->Kind == Press, new(met->X, met->Y)));
        else if (met->Kind == Press) Wheel += met->Button switch { WheelUp => 1, WheelDown => -1, _ => 0 };
        return 0;
    }

    [LibraryImport("libGL.so.1", EntryPoint = "glXGetCurrentDisplay")]
    private static partial nint CurrentDisplay();

    [LibraryImport("libX11.so.6", EntryPoint = "XCheckIfEvent")]
    private static partial int CheckEvents(nint display, byte* taken, delegate* unmanaged[Cdecl]<nint, Event*, nint, int> wanted, nint nothing);

    // ---- Windows

    const int Taking = 3;                                               // what to hear of: messages that this thread takes
    const int Taken = 1;                                                // and doesn't only look at

    /// <summary>The beginning of what Windows calls MSG.</summary>
    readonly struct Message
    {
        public readonly nint Window;
        public readonly int Kind;
        public readonly nint Held;
        public readonly short X, Y;
    }

    [UnmanagedCallersOnly]
    static nint Hear(int code, nint taken, Message* met)
    {
        var (button, down) = met->Kind switch
        {
            0x201 => (Key.MouseLeft, true),
            0x202 => (Key.MouseLeft, false),
            0x204 => (Key.MouseRight, true),
            0x205 => (Key.MouseRight, false),
            0x207 => (Key.MouseMiddle, true),
            0x208 => (Key.MouseMiddle, false),
            _ => default,
        };
        if (code >= 0 && taken == Taken && button != Key.None) seen.Add((button, down, new(met->X, met->Y)));
        return TellNext(0, code, taken, met);
    }

    [LibraryImport("user32", EntryPoint = "SetWindowsHookExW")]
    private static partial nint HearMessages(int which, delegate* unmanaged<int, nint, Message*, nint> hear, nint module, int thread);

    [LibraryImport("user32", EntryPoint = "CallNextHookEx")]
    private static partial nint TellNext(nint hook, int code, nint taken, Message* met);

    [LibraryImport("kernel32", EntryPoint = "GetCurrentThreadId")]
    private static partial int CurrentThread();
}
