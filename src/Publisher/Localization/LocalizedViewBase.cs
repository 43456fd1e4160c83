namespace QuillmoorGames;

/// <summary>Shows texts in the player's language, and follows when it changes.</summary>
public abstract class LocalizedViewBase : Component
{
    /// <summary>Where the texts come from. It has to be there after the first call below.</summary>
    protected ILocalizeHelper? localizer;

    protected abstract void Initialize();
    protected abstract void OnLanguageChange();

    /// <summary>The texts that are written in the language's own font, if it has one.</summary>
    protected abstract IEnumerable<Text?> Texts { get; }

    protected override void OnCreated() => Initialize();

    protected override void OnEnabled()
    {
        Polyglot.OnLanguageChange += Follow;
        if (localizer != null) Follow(localizer.ActiveLanguage ?? "");
        else this.Error("localizer is null.");
    }

    protected override void OnDisabled() => Polyglot.OnLanguageChange -= Follow;

    void Follow(string code)
    {
        if (localizer == null) return;
        OnLanguageChange();
        OnFontChange(Polyglot.SpecialFont);
    }

    protected virtual void OnFontChange(string font)
    {
        foreach (var text in Texts)
            if (text != null) text.Lettering = (text.Lettering ?? Lettering.Body).In(font);
    }
}
