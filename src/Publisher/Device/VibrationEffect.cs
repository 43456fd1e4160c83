/*
 * Passes effects to the phone by function name, after checking what its SDK level, vibrator and
 * amplitude control allow. One-shots and waveforms without amplitudes go on to LegacyVibration
 * when VibrateInternal refuses them. Predefined effects have no such way out here: Vibrator tries
 * haptic feedback instead when it gets false.
 */
namespace QuillmoorGames;

/// <summary>The effects of newer phones. Each call tells whether anything plays.</summary>
public static class VibrationEffect
{
    public const int DEFAULT_AMPLITUDE = -1;

    const int OldestWithPredefined = 29;                // SDK level

    public static bool CanVibrate => Phone.HasVibrator;

    public static bool VibratePredefined(VibrationEffectConstants effect)
    {
        if (Phone.SdkLevel < OldestWithPredefined) return false;
        VibrateInternal("createPredefined", (int)effect);
        return true;
    }

    public static bool VibrateOneShot(long milliseconds, int amplitude = DEFAULT_AMPLITUDE)
    {
        // Comes before the phone is asked anything, so a wrong amplitude throws even where 255
        // would replace it.
        Check(amplitude);
        return VibrateInternal("createOneShot", milliseconds, Phone.HasAmplitudeControl ? amplitude : 255) || LegacyVibration.VibrateInternal(milliseconds);
    }

    /// <summary>Off and on in turns, for so many milliseconds each, again from that place in the list, or with -1 only once.</summary>
    public static bool VibrateWaveform(long[] timings, int repeat) =>
        VibrateInternal("createWaveform", string.Join(' ', timings), repeat) || LegacyVibration.VibrateInternal(timings, repeat);

    public static bool VibrateWaveform(long[] timings, int[] amplitudes, int repeat)
    {
        // Without amplitude control the amplitudes are dropped unchecked, and the timings alone
        // are played.
        if (!Phone.HasAmplitudeControl) return VibrateWaveform(timings, repeat);
        foreach (var amplitude in amplitudes) Check(amplitude);
        return VibrateInternal("createWaveform", string.Join(' ', timings), string.Join(' ', amplitudes), repeat);
    }

    public static void Cancel() => Phone.Vibrate("cancel");

    static void Check(int amplitude)
    {
        // -1 is DEFAULT_AMPLITUDE, so -1, 0 and 255 pass, while -2 and 256 throw.
        if (amplitude is < -1 or > 255) throw new ArgumentOutOfRangeException(nameof(amplitude), "amplitude must be between -1 and 255");
    }

    static bool VibrateInternal(string function, params ReadOnlySpan<object?> values)
    {
        if (Phone.SdkLevel < Phone.OldestWithEffects || !Phone.HasVibrator) return false;
        Phone.Vibrate(function, values);
        // True means that the call was handed to the phone, not that the phone confirmed it.
        return true;
    }
}

/// <summary>What phones could do before.</summary>
public static class LegacyVibration
{
    public static bool VibrateInternal(long milliseconds) => Vibrate(milliseconds);
    /// <summary>
    /// Timings of 0, 100 and 50 go out as the one text "0 100 50", followed by repeat.
    /// </summary>
    public static bool VibrateInternal(long[] pattern, int repeat) => Vibrate(string.Join(' ', pattern), repeat);

    static bool Vibrate(params ReadOnlySpan<object?> values)
    {
        if (Phone.HasVibrator) Phone.Vibrate("vibrate", values);
        return Phone.HasVibrator;
    }
}
