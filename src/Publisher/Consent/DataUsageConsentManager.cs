namespace QuillmoorGames;

/// <summary>
/// Asks the player what may be done with data, before anything is sent anywhere. A consent platform does that if there is one,
/// otherwise a popup of our own. The answers are in DataUsageConsentManager.Answers.cs.
/// </summary>
public sealed partial class DataUsageConsentManager : Module<DataUsageConsentManager, DataUsageConsentConfig, DataUsageConsentDebugger>, IUserResponseHandler
{
    IDataUsageConsentService? service;
    Action finish = () => { };

    public override ILog Logger { get; } = LogManager.GetLogger("DataUsageConsentManager");

    public static IDataUsageConsentService? Service => Instance.service;

    public double UserResponseDuration { get; private set; }

    /// <summary>Whether anything in this build could send the player's data away.</summary>
    static bool IsNeeded => Service != null || Marquee.Service is { SendsData: true } || Tallyho.Services.Any(service => service.SendsData);

    [StartUp(Phase.AfterFirstScene)]
    static void Inject() => Instance.SetUp();

    /// <summary>The first one stays.</summary>
    public static void RegisterService(IDataUsageConsentService service)
    {
        Instance.service ??= service;
        Instance.Logger.Debug($"Registering Service: {Service!.GetType().Name}");
    }

    public static void ShowBasicConsentForm() => Service?.ShowBasicConsentForm();
    public static void ShowAdvancedConsentForm() => Service?.ShowAdvancedConsentForm();

    protected override void Initialize(Action<InitializationResult> setResult)
    {
        finish = () => setResult(GeoLocationFetchingFailed ? InitializationResult.FailedToInitialize : InitializationResult.Initialized);
        if (!PrivacyPolicy.Instance.Ready) Logger.Warn("PrivacyPolicy is required for DataUsageConsentManager. Will continue after PrivacyPolicy initialization");
        PrivacyPolicy.Instance.WhenReady(_ =>
        {
            Logger.Info($"User Response: {UserConsent}");
            InitializeService();
        });
    }

    void InitializeService()
    {
        if (!IsNeeded)
        {
            Logger.Info("Nothing here sends data. There is nothing to ask for.");
            finish();
        }
        else if (service == null)
        {
            Logger.Warn("No service registered. Continuing with default consent flow...");
            DefaultConsentFlow();
        }
        else
        {
            Logger.Debug($"Initializing Service: {service.GetType().Name}");
            service.ConsentUpdated += ServiceOnConsentUpdated;
            service.Initialize();
            service.WhenReady(OnServiceReady);
        }
    }

    void OnServiceReady(InitializationResult result)
    {
        if (result == InitializationResult.FailedToInitialize)
        {
            Logger.Warn("Service failed to initialize. Continuing with default consent flow...");
            ParseTcString();
            ParseAcString();
            DefaultConsentFlow();
        }
        else if (service!.ShouldCollectConsent) CmpConsentFlow();
        else if (UserConsent == UserResponse.Unknown) DefaultConsentFlow();
        else FinishWithKnownAnswer();
    }

    /// <summary>The platform tells the choices themselves by its event. Here only counts that the player has answered.</summary>
    void CmpConsentFlow()
    {
        Logger.Debug("CMP Consent Flow started");
        var opened = Time.Utc;
        void OnClosed()
        {
            service!.BasicConsentFormClosed -= OnClosed;
            CountResponse(opened);
            if (UserConsent == UserResponse.Unknown) SetUserConsent(UserResponse.Yes);
            finish();
        }
        service!.BasicConsentFormClosed += OnClosed;
        service.ShowBasicConsentForm();
    }

    void DefaultConsentFlow()
    {
        Logger.Debug("Default Consent Flow started");
        if (service?.CurrentArea == null && Config!.GeoLocationAddress != "") FetchGeoLocation().Start();
        if (UserConsent == UserResponse.Unknown) MainThreadDispatcher.Instance.Enqueue(OpenDefaultPopup);
        else FinishWithKnownAnswer();
    }

    void FinishWithKnownAnswer()
    {
        Logger.Debug($"UserConsent is already given: {UserConsent}. Finishing initialization...");
        finish();
    }

    void OpenDefaultPopup()
    {
        if (Config!.DefaultPopupTemplate is not { } template)
        {
            Logger.Error("There is no DefaultPopupTemplate to ask the player with. Whatever needs consent won't start.");
            return;
        }
        Logger.Debug("Opening Default Popup...");
        var (popup, opened) = (template.Make(), Time.Utc);
        popup.Object.Keep();
        popup.Initialize();
        popup.OnPromptDismissed = () =>
        {
            CountResponse(opened);
            finish();
            popup.Object.Destroy();
        };
    }

    void CountResponse(DateTime opened)
    {
        var seconds = (Time.Utc - opened).TotalSeconds;
        UserResponseDuration += seconds;
        Logger.Info($"The player answered after {seconds:0.###} seconds");
    }
}
