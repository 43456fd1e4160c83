namespace QuillmoorGames;

public sealed class VibratorDebugger : ModuleDebugger<VibratorDebugger, Vibrator, VibratorConfig>
{
    protected override void InitializeOptionalParameters()
    {
        foreach (var type in Enum.GetValues<VibrationType>()) AddOptionalButton($"Vibrate{type}", () => Vibrator.Vibrate(type), 1 + (int)type);
        AddPreset(VibrationPreset.Success, 10);
        AddPreset(VibrationPreset.Warning, 11);
        AddPreset(VibrationPreset.Error, 12);
    }

    void AddPreset(VibrationPreset preset, int sortPriority) => AddOptionalButton($"VibratePreset{preset}", () => Vibrator.VibratePreset(preset), sortPriority);
}
