/*
 * Holds the tables that Vibrator looks things up in. The iOS ones lead straight from a type or
 * preset to its feedback. The Android ones form a chain: a preset gives timed types, a type gives
 * an effect, and an effect gives the haptic feedback for when the effect is refused.
 * DefaultVibrationDuration is the last resort after that.
 */
namespace QuillmoorGames;

/// <summary>What each haptic is on each sort of phone. One that is missing doesn't play there.</summary>
public sealed class VibratorConfig : ModuleConfig
{
    public override bool InternetRequired => false;

    /// <summary>
    /// Matched by name, not by number, so the two enums may differ in order. A VibrationType
    /// without a namesake in ImpactFeedback makes the constructor throw.
    /// </summary>
    public Dictionary<VibrationType, ImpactFeedback> IOSImpactFeedbacks = Enum.GetValues<VibrationType>().ToDictionary(type => type, type => Enum.Parse<ImpactFeedback>($"{type}"));
    public Dictionary<VibrationPreset, NotificationFeedback> IOSNotificationFeedbacks =
        Enum.GetValues<VibrationPreset>().ToDictionary(preset => preset, preset => Enum.Parse<NotificationFeedback>($"{preset}"));

    /// <summary>
    /// Each delay counts from the step before, so the three of Error start at about 0, 0.15 and 0.3
    /// seconds.
    /// </summary>
    public Dictionary<VibrationPreset, List<VibrationSequence>> AndroidVibrationPresetFallbacks = new()
    {
        [VibrationPreset.Success] = [new(VibrationType.Light, 0), new(VibrationType.Heavy, .15f)],
        [VibrationPreset.Warning] = [new(VibrationType.Heavy, 0), new(VibrationType.Light, .15f)],
        [VibrationPreset.Error] = [new(VibrationType.Heavy, 0), new(VibrationType.Heavy, .15f), new(VibrationType.Heavy, .15f)],
    };
    /// <summary>
    /// Six types share three effects, so Soft, Selection and Light feel alike on Android unless
    /// this table is changed.
    /// </summary>
    public Dictionary<VibrationType, VibrationEffectConstants> AndroidVibrationEffectFallbacks = new()
    {
        [VibrationType.Soft] = VibrationEffectConstants.EFFECT_TICK,
        [VibrationType.Selection] = VibrationEffectConstants.EFFECT_TICK,
        [VibrationType.Light] = VibrationEffectConstants.EFFECT_TICK,
        [VibrationType.Medium] = VibrationEffectConstants.EFFECT_CLICK,
        [VibrationType.Rigid] = VibrationEffectConstants.EFFECT_HEAVY_CLICK,
        [VibrationType.Heavy] = VibrationEffectConstants.EFFECT_HEAVY_CLICK,
    };

    /// <summary>For phones that are too old for those.</summary>
    public Dictionary<VibrationEffectConstants, HapticFeedbackConstants> AndroidHapticFeedbackFallbacks = new()
    {
        [VibrationEffectConstants.EFFECT_TICK] = HapticFeedbackConstants.LONG_PRESS,
        [VibrationEffectConstants.EFFECT_DOUBLE_CLICK] = HapticFeedbackConstants.VIRTUAL_KEY,
        [VibrationEffectConstants.EFFECT_CLICK] = HapticFeedbackConstants.VIRTUAL_KEY,
        [VibrationEffectConstants.EFFECT_HEAVY_CLICK] = HapticFeedbackConstants.VIRTUAL_KEY,
    };

    /// <summary>Milliseconds.</summary>
    public long DefaultVibrationDuration = 150;
}
