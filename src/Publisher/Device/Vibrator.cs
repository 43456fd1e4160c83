/*
 * Turns a type or a preset into whatever the phone at hand can do, by way of the tables in
 * VibratorConfig. On iOS a type is an impact and a preset a single notification. On Android a
 * preset becomes a sequence, whose steps come back through Vibrate one by one. Enabled is asked
 * first on each of these ways.
 */
namespace QuillmoorGames;

/// <summary>Haptics. Where nothing can vibrate, it is only logged.</summary>
[AddToLoggerConfig("Vibrator")]
public sealed class Vibrator : Module<Vibrator, VibratorConfig, VibratorDebugger>
{
    sealed class Choice { public bool? Enabled; }

    static readonly PerRun<Choice> choice = new(() => new());

    /// <summary>The player's choice; as configured until somebody sets it. Whoever remembers it sets it again at the next start.</summary>
    public static bool Enabled
    {
        // The first read stores the configured value, so a config that changes later in the run no
        // longer counts. Without a config that value is false.
        get => choice.Value.Enabled ??= Config is { Enabled: true };
        set => choice.Value.Enabled = value;
    }

    [StartUp(Phase.BeforeFirstScene)]
    static void Inject() => Instance.SetUp();

    protected override void Initialize(Action<InitializationResult> setResult) => setResult(InitializationResult.Initialized);

    /// <summary>
    /// Without a config the default tables still apply, so haptics can play once somebody sets
    /// Enabled to true.
    /// </summary>
    static VibratorConfig Settings => Config ?? new();

    public static bool CanVibrate => Phone.HasVibrator;

    public static void Vibrate(VibrationType type)
    {
        if (!Enabled) return;
        if (Phone.Kind == PhoneKind.None) Instance.Logger.Debug($"Vibrated: {type}");
        else if (Phone.Kind == PhoneKind.Android) VibrateAndroid(type);
        else if (Settings.IOSImpactFeedbacks.TryGetValue(type, out var feedback)) TapticEngine.Impact(feedback);
    }

    /// <summary>Old phones don't know the effects, so they do what is most like them.</summary>
    static void VibrateAndroid(VibrationType type)
    {
        var config = Settings;
        if (!config.AndroidVibrationEffectFallbacks.TryGetValue(type, out var effect) || VibrationEffect.VibratePredefined(effect)) return;
        // Soft, for example, is EFFECT_TICK; below SDK level 29 that becomes LONG_PRESS, and only
        // if this isn't felt, a one-shot of 150 milliseconds. An effect missing from this table
        // ends here, without the one-shot.
        if (config.AndroidHapticFeedbackFallbacks.TryGetValue(effect, out var feedback) && !HapticFeedback.Feedback(feedback))
            VibrationEffect.VibrateOneShot(config.DefaultVibrationDuration);
    }

    public static void VibratePreset(VibrationPreset preset)
    {
        if (!Enabled) return;
        if (Phone.Kind == PhoneKind.None) Instance.Logger.Debug($"Vibration preset: {preset}");
        else if (Phone.Kind == PhoneKind.Android) VibrateSequence([.. Settings.AndroidVibrationPresetFallbacks.GetValueOrDefault(preset) ?? []]);
        else if (Settings.IOSNotificationFeedbacks.TryGetValue(preset, out var feedback)) TapticEngine.Notify(feedback);
    }

    public static void VibrateSequence(params VibrationSequence[] sequence)
    {
        if (Enabled) Play(sequence).Start();
    }

    /// <summary>
    /// Vibrate asks Enabled again at each step, so switching haptics off midway silences the rest.
    /// </summary>
    static IEnumerator<Wait> Play(VibrationSequence[] sequence)
    {
        foreach (var step in sequence)
        {
            if (step.Delay > 0) yield return Wait.RealSeconds(step.Delay);
            Vibrate(step.VibrationType);
        }
    }
}
