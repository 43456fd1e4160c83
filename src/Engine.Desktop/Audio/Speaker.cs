using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Brindle.Audio;
using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>Lets the sound device hear what the game mixes. Without a device everything else goes on.</summary>
sealed unsafe class Speaker : IPart
{
    AudioStream stream;

    public void Load()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.None);            // one line of our own says it all
        QuietAlsa();
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Tell("There is no sound device: the game is silent.");
            return;
        }
        Desk.Now = new();
        stream = Raylib.LoadAudioStream(Desk.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
    }

    public void Draw() { }

    public void Close()
    {
        if (Desk.Now == null) return;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
        Desk.Now = null;
    }

    /// <summary>The device's own thread asks for what comes next, so no slow frame is ever heard.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* samples, uint frames) => Desk.Now?.Read(new(samples, (int)frames * 2));

    /// <summary>Linux's sound library tells its troubles in dozens of lines.</summary>
    static void QuietAlsa()
    {
        if (NativeLibrary.TryLoad("libasound.so.2", out var alsa) && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out var hear))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)hear)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore() { }
}
