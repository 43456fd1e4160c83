namespace QuillmoorGames;

/// <summary>Fills the consent popup with texts in the player's language.</summary>
public sealed class DataConsentLocalizedView : LocalizedViewBase
{
    internal const string PrivacyLink = "privacy", TermsLink = "terms";
    const string highlightFormat = "<link=\"{0}\"><color=amber><b>{1}</b></color></link>";

    public BaseDataStore dataStore;
    public Text? ThanksForDownloadingText, ConfirmAndPlayText;
    public Text DataConsentCheckText;

    protected override IEnumerable<Text?> Texts => [ThanksForDownloadingText, DataConsentCheckText, ConfirmAndPlayText];

    protected override void Initialize() => localizer = Polyglot.Follow(new BasicLocalizeHelper(dataStore));

    protected override void OnLanguageChange()
    {
        var config = DataUsageConsentManager.Config ?? new();
        Set(ThanksForDownloadingText, Format("ThanksForDownloading", App.Name));
        Set(ConfirmAndPlayText, Find(config.UseNativeTexts ? "OK" : "ConfirmAndPlay"));
        string[] paragraphs = config.UseNativeTexts ? ["NativeConsentParagraph"] : ["DataConsentParagraph", "DataConsentCheck"];
        if (paragraphs.Concat(["DataConsentCheckPP", "DataConsentCheckToS"]).Any(key => Find(key) == "")) return;          // rather the drawn text than half a sentence

        var privacy = string.Format(highlightFormat, PrivacyLink, Find("DataConsentCheckPP"));
        var terms = string.Format(highlightFormat, TermsLink, Find("DataConsentCheckToS"));
        DataConsentCheckText.Value = config.UseNativeTexts
            ? Format("NativeConsentParagraph", App.Name, privacy, terms)
            : $"{Format("DataConsentParagraph", privacy, terms, App.Maker, config.AgeRestriction)}\n\n{Format("DataConsentCheck", privacy, terms, App.Maker, config.AgeRestriction)}";
    }

    /// <summary>What isn't translated stays as it was drawn.</summary>
    static void Set(Text? text, string value)
    {
        if (text != null && value != "") text.Value = value;
    }

    string Find(string key) => localizer!.Get(key, "");

    /// <summary>A translation with a wrong placeholder is shown as it is: the player must be able to go on.</summary>
    string Format(string key, params object[] values)
    {
        var text = Find(key);
        try { return string.Format(text, values); }
        catch (FormatException e)
        {
            e.Log($"Format error in: {text}");
            return text;
        }
    }
}
