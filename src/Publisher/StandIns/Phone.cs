namespace QuillmoorGames;

public enum PhoneKind { None, Android, Ios }

/// <summary>What sort of phone the game believes to be on, to try out what it would do there.</summary>
public sealed class PhoneConfig : Asset
{
    public PhoneKind Kind;
    public int SdkLevel = 34;
    public bool HasVibrator = true, HasAmplitudeControl = true;

    /// <summary>Whether the view's own feedback works, which older phones fall back to.</summary>
    public bool GivesFeedback = true;
}

/// <summary>Stands for the phone below the game. As shipped there is none.</summary>
static class Phone
{
    /// <summary>Older ones can only be told for how long to vibrate.</summary>
    public const int OldestWithEffects = 26;

    static readonly PerRun<StandIn> sdk = new(() => new(OutsideService.Phone));

    public static StandIn SDK => sdk.Value;

    static PhoneConfig Config => QMUtility.LoadConfig<PhoneConfig>() ?? new();

    public static PhoneKind Kind => Config.Kind;
    public static int SdkLevel => Config.SdkLevel;
    public static bool HasVibrator => Kind == PhoneKind.Android && Config.HasVibrator;
    public static bool HasAmplitudeControl => HasVibrator && SdkLevel >= OldestWithEffects && Config.HasAmplitudeControl;

    /// <summary>Calls the vibrator.</summary>
    public static void Vibrate(string effect, params ReadOnlySpan<object?> values) => SDK.Hear(effect, values);

    /// <summary>Calls the view that the game is drawn on.</summary>
    public static bool PerformHapticFeedback(params ReadOnlySpan<object?> values)
    {
        SDK.Hear("performHapticFeedback", values);
        return Config.GivesFeedback;
    }
}
