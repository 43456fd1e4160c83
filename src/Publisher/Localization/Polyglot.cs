namespace QuillmoorGames;

/// <summary>Knows the player's language, and lets all sources of texts follow it.</summary>
public sealed class Polyglot : AsyncSingleton<Polyglot>
{
    const string PrefActiveLanguage = "PrefActiveLanguage";

    readonly List<ILocalizeHelper> activeHelpers = [];
    ILocalizeService? mainService;
    string? activeLanguageCode;

    /// <summary>Raised with the new language's code, when all texts are there.</summary>
    public static EventList<string> OnLanguageChange = new();

    public static LanguageConfig? Config => QMUtility.LoadConfig<LanguageConfig>();
    public static string? ActiveLanguageCode => Instance.activeLanguageCode;

    /// <summary>Those that players can choose.</summary>
    public static IEnumerable<Locale> ActiveLocales => Config?.ActiveLocales ?? [];

    /// <summary>Where the game's own texts come from.</summary>
    public static ILocalizeService? MainService => Instance.mainService;

    /// <summary>What the player's language is written in; empty if the game's own font will do.</summary>
    public static string SpecialFont => Config is { } config && config.GetLocale(ActiveLanguageCode) is { } locale ? locale.Font != "" ? locale.Font : config.DefaultFont : "";

    [StartUp(Phase.BeforeFirstScene)]
    static void InjectDefault()
    {
        if (Config != null) SetService("DefaultLocalizeService", new DefaultLocalizeService());
    }

    /// <summary>The first one stays.</summary>
    public static void SetService(string name, ILocalizeService service)
    {
        if (MainService != null)
        {
            Instance.Error($"Cannot register {name}, localization service has already been initialized.");
            return;
        }
        Instance.mainService = Follow(service);
        Instance.Debug($"{name} is registered as sole service Polyglot");
        Instance.Initialize();
    }

    /// <summary>From now on it changes its language with the player.</summary>
    public static T Follow<T>(T helper) where T : ILocalizeHelper
    {
        Instance.activeHelpers.Add(helper);
        if (ActiveLanguageCode is { } code) helper.Change(code);
        return helper;
    }

    protected override void Initialize(Action<InitializationResult> setResult)
    {
        if (IsReady) return;
        if (Config == null)
        {
            this.Error("LanguageConfig does not exist.");
            setResult(InitializationResult.FailedToInitialize);
            return;
        }
        InitializeDefault();
        setResult(InitializationResult.Initialized);
    }

    /// <summary>Takes the language that the player chose last, or else his system's, if the game knows it.</summary>
    public static void InitializeDefault()
    {
        var config = Config!;
        string?[] wishes = [Preferences.GetText(PrefActiveLanguage), SystemLanguage.Code, config.DefaultLanguageCode];
        ChangeLanguageByCode(wishes.First(code => config.GetLocale(code) != null || code == config.DefaultLanguageCode)!);
    }

    public static bool ChangeLanguageByCode(string code)
    {
        if (Config?.GetLocale(code) == null)
        {
            Instance.Error($"Cannot find a {code} in existing locales.");
            return false;
        }
        if (code == ActiveLanguageCode) return true;
        Instance.activeLanguageCode = code;
        Preferences.SetText(PrefActiveLanguage, code);
        foreach (var helper in Instance.activeHelpers) helper.Change(code);
        MainService?.InvokeLanguageChangeWhenReady();
        return true;
    }

    /// <summary>Lets everything show its texts anew.</summary>
    public static void InvokeLanguageChange() => OnLanguageChange.Raise(ActiveLanguageCode!);
}
