namespace QuillmoorGames;

/// <summary>Several short effects in a row, on the newest phones.</summary>
public static class VibrationEffectComposition
{
    const int Oldest = 30;

    /// <summary>A delay in milliseconds counts only together with a scale.</summary>
    public readonly record struct CompositeVibration(VibrationEffectCompositionConstants PrimitiveID, float? scale = null, int? delay = null);

    public static void VibrateComposite(params CompositeVibration[] effects)
    {
        if (Phone.SdkLevel < Oldest || !Phone.HasVibrator) return;
        Phone.Vibrate("compose", [.. effects.Select(effect => effect.scale == null ? $"{(int)effect.PrimitiveID}"
            : effect.delay == null ? $"{(int)effect.PrimitiveID} {effect.scale}" : $"{(int)effect.PrimitiveID} {effect.scale} {effect.delay}")]);
    }
}
