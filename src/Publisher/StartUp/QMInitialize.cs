namespace QuillmoorGames;

/// <summary>
/// Starts the publisher's modules, each after those that it needs, whatever they answer. The game doesn't wait for them; it only gets
/// its first picture out before.
/// </summary>
public sealed class QMInitialize : Component
{
    const double Delay = .25;                           // real seconds

    public EventList OnAllInitializedSuccessEvent;

    protected override void OnCreated() => Object.Keep();
    protected override void OnStarted() => Run(StartInit());

    IEnumerator<Wait> StartInit()
    {
        yield return Wait.RealSeconds(Delay);
        InitializeQMSDK();
    }

    public void InitializeQMSDK() => Run(Chain());

    IEnumerator<Wait> Chain()
    {
        yield return Vigil.Instance.Begin();
        Vibrator.Instance.Begin();
        Satchel.Instance.Begin();
        Plaudit.Instance.Begin();
        yield return PrivacyPolicy.Instance.Begin();
        yield return DataUsageConsentManager.Instance.Begin();
        var analytics = Tallyho.Instance.Begin();
        yield return Zephyr.Instance.Begin();
        CheckAdIdAndOpenDebugMenu();
        yield return analytics;
        yield return Marquee.Instance.Begin();
        OnAllInitializedSuccessEvent.Raise();
        Log.Say("Marquee are initialized successfully.Brindle Works-QMSDK");
    }

    /// <summary>For those who test the game, by the ads' list of their devices.</summary>
    public void CheckAdIdAndOpenDebugMenu()
    {
        Log.Say("Checking Ad Id and opening debug menu. Start here");
        TesterDevice.Check(Marquee.Config is { OpenMediationDebuggerOnTestDevices: true } ads ? ads.TestDeviceIds : []);
    }

    /// <summary>Tells every second whether the player's consent is settled, for whoever wonders what a start waits for.</summary>
    public void Write() => Run(WriteConsent());

    static IEnumerator<Wait> WriteConsent()
    {
        while (true)
        {
            Log.Tell($"INITTEST result; {DataUsageConsentManager.Instance.Ready}");
            yield return 1;
        }
    }
}
