/*
 * Answers Zephyr's questions from AMRRemoteConfig, once QMAdmostBridge has started. GetValue
 * chooses the getter by the field's type and hands it Zephyr's default for that key as the
 * fallback.
 */
namespace QuillmoorGames;

/// <summary>Finds remote settings with the ad network, which fetches them when it starts.</summary>
[AddToLoggerConfig("Zephyr-Admost")]
public sealed class AdmostRemoteConfigService : Service<AdmostRemoteConfigService, Zephyr, ZephyrConfig, ZephyrDebugger>, IRemoteSettingsService
{
    /// <summary>
    /// Earlier than Zephyr's own set-up, which fails if no service is registered by then.
    /// </summary>
    [StartUp(Phase.BeforeFirstScene)]
    static void Inject() => Instance.RegisterToModule();

    protected override void RegisterToModule() => Zephyr.RegisterService(nameof(AdmostRemoteConfigService), this);

    protected override void Initialize(Action<InitializationResult> setResult) => AwaitBridge(QMAdmostBridge.Instance, result =>
    {
        if (result == InitializationResult.Initialized) setResult(result);
        else Fail(FailureReason.ThirdParty);
    });

    public object? GetValue(Type fieldType, string key)
    {
        // Zephyr must have bound the setting before, since that is what fills the defaults.
        if (!Zephyr.DefaultRemoteVariables.TryGetValue(key, out var otherwise))
        {
            Logger.Error($"{key} isn't in defaultValues dictionary. Returning\"default\"...");
            return null;
        }
        // The default of an enumeration is held as a number, so it can be widened to long here.
        if (fieldType.IsEnum) return Enum.ToObject(fieldType, AMRRemoteConfig.getLong(key, Convert.ToInt64(otherwise)));
        if (fieldType == typeof(bool)) return AMRRemoteConfig.getBoolean(key, (bool)otherwise!);
        // The getter yields a long. One that doesn't fit an int, such as 3000000000, is replaced
        // by the default instead of being cut down.
        if (fieldType == typeof(int)) return AMRRemoteConfig.getLong(key, Convert.ToInt64(otherwise)) is >= int.MinValue and <= int.MaxValue and var whole ? (int)whole : otherwise;
        if (fieldType == typeof(long)) return AMRRemoteConfig.getLong(key, Convert.ToInt64(otherwise));
        if (fieldType == typeof(float)) return (float)AMRRemoteConfig.getDouble(key, Convert.ToDouble(otherwise));
        if (fieldType == typeof(double)) return AMRRemoteConfig.getDouble(key, Convert.ToDouble(otherwise));
        // Strings end here, and so do JSON settings of other types, whose default is already
        // serialized text.
        return AMRRemoteConfig.getString(key, $"{otherwise}");
    }
}
