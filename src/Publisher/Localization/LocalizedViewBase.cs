namespace QuillmoorGames;

/// <summary>Shows texts in the player's language, and follows when it changes.</summary>
public abstract class LocalizedViewBase : Component
{
    /// <summary>Where the texts come from. It has to be there after the first call below.</summary>
    protected ILocalizeHelper? localizer;

    protected abstract void Initialize();
    protected abstract void OnLanguageChange();

    protected override void OnCreated() => Initialize();

    protected override void OnEnabled()
    {
        Polyglot.OnLanguageChange += Follow;
        if (localizer != null) OnLanguageChange();
        else this.Error("localizer is null.");
    }

    protected override void OnDisabled() => Polyglot.OnLanguageChange -= Follow;

    void Follow(string code)
    {
        if (localizer != null) OnLanguageChange();
    }
}
