/*
 * Plays the consent platform: Initialize tells whether the player must be asked, either layer puts
 * the question, and the getters give out the consents. The one thing stored is the player's
 * answer, in the preferences; the strings and the services' consents are worked out from it
 * whenever they are wanted. After an answer the subscribers are told first, then the caller who
 * showed the layer.
 */
namespace QuillmoorGames;

/// <summary>
/// Stands for the consent platform Usercentrics. It asks where <see cref="ConsentPlatformAnswers"/> say that the law wants it, with one
/// question for both of its layers, and remembers the answer.
/// </summary>
static class Usercentrics
{
    const string Key = "Usercentrics";

    // Everything, and nothing, for all purposes of Google's advertising
    const string AllTcf = "CP1R2oAP1R2oAEsABBENBkEgAP_gAAAAAAYgF5wAQF5gABAAAAA", NoTcf = "CP1R2oAP1R2oAEsABBENBkEgAAAAAAAAAAYgAAQAAAAgAAAA";

    sealed class State
    {
        public readonly StandIn SDK = new(OutsideService.Usercentrics);
        /// <summary>
        /// Read once for each State, so the answers stay the same as long as it lives.
        /// </summary>
        public readonly ConsentPlatformAnswers Answers = QMUtility.LoadConfig<ConsentPlatformAnswers>() ?? new();
        public event Action<UsercentricsConsents>? Updated;
        public event Action<Dictionary<string, bool>>? Mediated;

        public void Tell(UsercentricsConsents consents)
        {
            Updated.Raise(consents);
            Mediated.Raise(consents.Services);
        }
    }

    static readonly PerRun<State> state = new(() => new());

    static ConsentPlatformAnswers Answers => state.Value.Answers;
    /// <summary>
    /// Read anew at each use, so a saved answer counts at once.
    /// </summary>
    static UserResponse Answer => (UserResponse)Preferences.GetInt(Key);

    public static StandIn SDK => state.Value.SDK;

    public static void Initialize(string rulesetId, string settingsId, UsercentricsOptions options, Action<UsercentricsStatus> ready, Action<string> failed)
    {
        SDK.Hear("Initialize", rulesetId, settingsId, options);
        SDK.Answer(error =>
        {
            // The player is to be asked only where the law wants a banner and no answer is stored.
            // Without an answer the services are listed as refused.
            if (error != null) failed(error);
            else ready(new(Answers.BannerRequiredAtLocation && Answer == UserResponse.Unknown, Answers.BannerRequiredAtLocation, Answers.CountryCode, Answers.RegionCode, Consents.Services));
        });
    }

    public static UsercentricsVariant? GetCmpData() => Answers.ActiveVariant;
    /// <summary>
    /// The error is ignored: the callback gets the string even when the service reports a failure,
    /// but it waits for the answer and may come late or not at all.
    /// </summary>
    public static void GetTCFData(Action<string> callback) => SDK.Answer(_ => callback(Consents.TCString));
    public static string? GetAdditionalConsentModeData() => Consents.ACString;
    public static string? GetUSPData() => Consents.USPString;
    public static void SubscribeOnConsentUpdated(Action<UsercentricsConsents> handler) => state.Value.Updated += handler;

    /// <summary>Told with what it has passed on to the services by itself.</summary>
    public static void SubscribeOnConsentMediation(Action<Dictionary<string, bool>> handler) => state.Value.Mediated += handler;

    public static void ShowFirstLayer(Action dismissed) => Ask("ShowFirstLayer", dismissed);

    public static void ShowSecondLayer(UsercentricsBannerSettings settings, Action dismissed)
    {
        // The settings are only logged; both layers show the same question.
        SDK.Hear("BannerSettings", settings);
        Ask("ShowSecondLayer", dismissed);
    }

    static void Ask(string layer, Action dismissed)
    {
        SDK.Hear(layer);
        var question = Answers.Layer!.Make();
        question.Object.Keep();
        question.Ask(allowed =>
        {
            // Must be saved before Tell, because Consents reads it back from the preferences;
            // otherwise the subscribers would get the previous answer.
            Preferences.SetInt(Key, (int)(allowed ? UserResponse.Yes : UserResponse.No));
            state.Value.Tell(Consents);
            dismissed();
        });
    }

    /// <summary>
    /// Anything but a Yes counts as a refusal, also when nobody has been asked yet. With two
    /// services, a Yes gives both true, and a No or no answer gives both false.
    /// </summary>
    static UsercentricsConsents Consents => Answer == UserResponse.Yes
        ? new(AdvertisingIdClient.GetId(), AllTcf, "2~1.35.41~dv.9", "1YNN", Answers.Services.ToDictionary(service => service, _ => true))
        : new(AdvertisingIdClient.GetId(), NoTcf, "2~dv.1.9.35.41", "1YYN", Answers.Services.ToDictionary(service => service, _ => false));
}
