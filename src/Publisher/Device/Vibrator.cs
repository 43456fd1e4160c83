namespace QuillmoorGames;

/// <summary>Haptics. Where nothing can vibrate, it is only logged.</summary>
public sealed class Vibrator : Module<Vibrator, VibratorConfig, VibratorDebugger>
{
    sealed class Choice { public bool? Enabled; }

    static readonly PerRun<Choice> choice = new(() => new());

    public override ILog Logger { get; } = LogManager.GetLogger("Vibrator");

    /// <summary>The player's choice; as configured until somebody sets it. Whoever remembers it sets it again at the next start.</summary>
    public static bool Enabled
    {
        get => choice.Value.Enabled ??= Config is { Enabled: true };
        set => choice.Value.Enabled = value;
    }

    [StartUp(Phase.BeforeFirstScene)]
    static void Inject() => Instance.SetUp();

    protected override void Initialize(Action<InitializationResult> setResult) => setResult(InitializationResult.Initialized);

    public static void Vibrate(VibrationType type)
    {
        if (Enabled) Instance.Logger.Debug($"Vibrated: {type}");
    }

    public static void VibratePreset(VibrationPreset preset)
    {
        if (Enabled) Instance.Logger.Debug($"Vibration preset: {preset}");
    }

    public static void VibrateSequence(params VibrationSequence[] sequence)
    {
        if (Enabled) Play(sequence).Start();
    }

    static IEnumerator<Wait> Play(VibrationSequence[] sequence)
    {
        foreach (var step in sequence)
        {
            if (step.Delay > 0) yield return Wait.RealSeconds(step.Delay);
            Vibrate(step.VibrationType);
        }
    }
}
