namespace QuillmoorGames;

/// <summary>Lets screens open the privacy policy and the terms.</summary>
public sealed class PrivacyLinks : Component
{
    public void OpenPrivacyPolicy() => PrivacyPolicy.DisplayPrivacyPolicy();
    public void OpenTermsAndConditions() => PrivacyPolicy.DisplayTermsAndConditions();
}
