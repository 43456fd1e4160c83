namespace QuillmoorGames;

/// <summary>In the first mode the texts are fetched, and links open their web pages. In the second one all is in here and is shown in the game.</summary>
public enum PrivacyPolicyMode { InGameModal, Webpage }

/// <summary>The texts are written in Markdown.</summary>
public sealed class PrivacyPolicyConfig : ModuleConfig
{
    public PrivacyPolicyMode Mode;
    public override bool InternetRequired => Mode == PrivacyPolicyMode.InGameModal;

    public Template<PrivacyPolicyView>? wideScreenTemplate, portraitTemplate;

    // In place of the texts below, if they come in time
    public string privacyPolicyTextFetchURL = "", termsAndConditionsTextFetchURL = "";
    public float fetchRequestTimeout = 2.5f;

    public string privacyPolicyURL = "", termsAndConditionsURL = "";
    public string privacyPolicyText = "", termsAndConditionsText = "";
}
