/*
 * Adds a row and test buttons for haptics to the page that the base class builds. The buttons for
 * types and presets go through Vibrator, and so through its tables and the player's choice. Those
 * for effects and feedbacks call the phone's functions directly, which shows what a device
 * supports by itself.
 */
namespace QuillmoorGames;

public sealed class VibratorDebugger : ModuleDebugger<VibratorDebugger, Vibrator, VibratorConfig>
{
    static readonly VibrationEffectConstants[] effects =
    [
        VibrationEffectConstants.EFFECT_CLICK, VibrationEffectConstants.EFFECT_TICK, VibrationEffectConstants.EFFECT_HEAVY_CLICK, VibrationEffectConstants.EFFECT_DOUBLE_CLICK,
    ];

    /// <summary>
    /// KEYBOARD_PRESS is left out because it has the same number as KEYBOARD_TAP.
    /// </summary>
    static readonly HapticFeedbackConstants[] feedbacks =
    [
        HapticFeedbackConstants.LONG_PRESS, HapticFeedbackConstants.VIRTUAL_KEY, HapticFeedbackConstants.CONTEXT_CLICK, HapticFeedbackConstants.KEYBOARD_TAP,
        HapticFeedbackConstants.CLOCK_TICK, HapticFeedbackConstants.KEYBOARD_RELEASE, HapticFeedbackConstants.TEXT_HANDLE_MOVE, HapticFeedbackConstants.GESTURE_START,
        HapticFeedbackConstants.GESTURE_END, HapticFeedbackConstants.CONFIRM, HapticFeedbackConstants.REJECT, HapticFeedbackConstants.VIRTUAL_KEY_RELEASE,
    ];

    protected override void InitializeRequiredParameters()
    {
        // Comes first because AfterRequired equals the priority of InitializationDuration: the
        // panel's sort is stable, so the row added later stands below.
        base.InitializeRequiredParameters();
        AddRequiredView("CanVibrate", () => Vibrator.CanVibrate, sortPriority: AfterRequired);
    }

    protected override void InitializeOptionalParameters()
    {
        // Starts at 1, as CollapseOptions has priority 0 and so stays on top; the six types take 1
        // to 6.
        foreach (var type in Enum.GetValues<VibrationType>()) AddOptionalButton($"Vibrate{type}", () => Vibrator.Vibrate(type), 1 + (int)type);
        AddPreset(VibrationPreset.Success, 10);
        AddPreset(VibrationPreset.Warning, 11);
        AddPreset(VibrationPreset.Error, 12);

        // These go to the phone whatever the player has set
        var priority = 20;
        foreach (var effect in effects) AddOptionalButton($"{effect}", () => VibrationEffect.VibratePredefined(effect), priority++);
        priority = 30;
        // Two names share the number 3, so the enum's own text could be either; this one is
        // spelled out.
        foreach (var feedback in feedbacks) AddOptionalButton($"HF_{(feedback == HapticFeedbackConstants.KEYBOARD_TAP ? "KEYBOARD_TAP" : feedback)}", () => HapticFeedback.Feedback(feedback), priority++);
    }

    void AddPreset(VibrationPreset preset, int sortPriority) => AddOptionalButton($"VibratePreset{preset}", () => Vibrator.VibratePreset(preset), sortPriority);
}
