namespace QuillmoorGames;

/// <summary>
/// Asks the player what may be done with data, before anything is sent anywhere. A consent platform does that if there is one,
/// otherwise a popup of our own. The answers are in DataUsageConsentManager.Answers.cs.
/// </summary>
[AddToLoggerConfig("DataUsageConsentManager")]
public sealed partial class DataUsageConsentManager : Module<DataUsageConsentManager, DataUsageConsentConfig, DataUsageConsentDebugger>, IUserResponseHandler
{
    Action finish = () => { };
    ConsentPromptViewBase? popup;

    public double UserResponseDuration { get; private set; }

    /// <summary>Whether anything in this build could send the player's data away.</summary>
    static bool IsDataSent => Marquee.Service is { SendsData: true } || Tallyho.Services.Any(service => service.SendsData);

    /// <summary>Whether it may start at all. What it may send is a matter of <see cref="GetConsent(string)"/>.</summary>
    public static bool Allows(IDataUser user) => !user.SendsData || UserConsent == UserResponse.Yes;

    [StartUp(Phase.AfterFirstScene)]
    static void Inject() => Instance.SetUp();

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
        if (IsConsentStructureBypassed)
        {
            Logger.Warn("Consent structure has been bypassed. Finishing initialization...");
            finish();
        }
        else if (service == null)
        {
            if (IsDataSent) Logger.Warn("No service registered. Continuing with default consent flow...");
            DefaultConsentFlow();
        }
        else
        {
            Logger.Debug($"Initializing Service: {service.GetType().Name}");
            service.ConsentUpdated += ServiceOnConsentUpdated;
            new RollCall<IDataUsageConsentService>(Logger, (_, result) => OnServiceReady(result), () => { }, OnServiceLate).Start([service], platform => platform.Initialize());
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
        else
        {
            Logger.Debug($"Consent required from CMP: {ShouldCollectConsentFromCmp}");
            Logger.Debug($"Consent collected from CMP: {IsConsentRequiredInThisLocationFromCmp}");
            if (ShouldCollectConsentFromCmp) CmpConsentFlow();
            else if (UserConsent == UserResponse.Unknown) DefaultConsentFlow();
            else FinishWithKnownAnswer();
        }
    }

    /// <summary>All the rest has started by now. The platform asks in place of our own question, but not in a fight; whoever sends something hears of the answer.</summary>
    void OnServiceLate(InitializationResult result)
    {
        if (result == InitializationResult.Initialized && ShouldCollectConsentFromCmp) AskLate().Start();
    }

    IEnumerator<Wait> AskLate()
    {
        yield return Wait.Until(() => !Input.Captured);
        if (popup != null) popup.Object.Destroy();
        CmpConsentFlow();
    }

    /// <summary>The platform tells the choices themselves by its event. Here only counts that the player has answered.</summary>
    void CmpConsentFlow()
    {
        Logger.Debug("CMP Consent Flow started");
        var opened = Time.Utc;
        void OnClosed()
        {
            service!.BasicConsentFormClosed -= OnClosed;
            CountResponse(opened, "Basic Consent Form closed");
            if (UserConsent == UserResponse.Unknown) SetUserConsent(UserResponse.Yes);
            finish();
        }
        Logger.Debug("Showing Basic Consent Form...");
        service!.BasicConsentFormClosed += OnClosed;
        try { service.ShowBasicConsentForm(); }
        catch (Exception e)
        {
            service.BasicConsentFormClosed -= OnClosed;
            Logger.Error("The platform couldn't ask. Continuing with default consent flow...", e);
            DefaultConsentFlow();
        }
    }

    void DefaultConsentFlow()
    {
        if (!IsDataSent)
        {
            Logger.Info("Nothing here sends data. There is nothing to ask for.");
            finish();
            return;
        }
        Logger.Debug("Default Consent Flow started");
        if (service?.CurrentArea == null && Config!.GeoLocationAddress != "")
        {
            Logger.Debug("Current Area is not determined yet. Fetching GDPR status...");
            FetchGeoLocation().Start();
        }
        if (UserConsent == UserResponse.Unknown) MainThreadDispatcher.Instance.Enqueue(OpenDefaultPopup);
        else FinishWithKnownAnswer();
    }

    void FinishWithKnownAnswer()
    {
        Logger.Debug($"UserConsent is already given: {UserConsent}. Finishing initialization...");
        finish();
    }

    /// <summary>Where the player can't be asked, whatever needs consent doesn't start; all the rest does.</summary>
    void OpenDefaultPopup()
    {
        Logger.Debug("Opening Default Popup...");
        try
        {
            popup = (Config!.DefaultPopupTemplate ?? throw new InvalidOperationException("There is no DefaultPopupTemplate.")).Make();
            popup.Object.Keep();
            var opened = Time.Utc;
            popup.OnPromptDismissed = () =>
            {
                CountResponse(opened, $"Dismissed at prompt instantiated at {nameof(OpenDefaultPopup)}");
                finish();
                popup.Object.Destroy();
            };
            popup.Initialize();
        }
        catch (Exception e)
        {
            Logger.Error("The player can't be asked for consent. What sends data won't start.", e);
            if (popup != null) popup.Object.Destroy();
            SetState(InitializationResult.FailedToInitialize);
        }
    }

    void CountResponse(DateTime opened, string what)
    {
        var seconds = (Time.Utc - opened).TotalSeconds;
        UserResponseDuration += seconds;
        Logger.Info($"{what}. Duration: {seconds:0.###} seconds");
    }
}
