namespace QuillmoorGames;

/// <summary>Thanks the player, says what the data is for, with links to all the rest, and waits for an OK.</summary>
public sealed class DetailedConsentView : ConsentPromptViewBase
{
    public Entrance popupAnimator;
    public Text consentText;
    public Button okButton;

    public override void Initialize()
    {
        consentText.OnLink += Open;
        okButton.OnClick += OnOkClick;
        popupAnimator.OnClosed += NotifyPromptDismissed;
    }

    void OnOkClick()
    {
        DataUsageConsentManager.SetUserConsent(UserResponse.Yes);
        popupAnimator.Close();
    }

    static void Open(string link)
    {
        if (link == DataConsentLocalizedView.PrivacyLink) PrivacyPolicy.DisplayPrivacyPolicy();
        else if (link == DataConsentLocalizedView.TermsLink) PrivacyPolicy.DisplayTermsAndConditions();
    }
}
