namespace QuillmoorGames;

/// <summary>A popup that asks for consent. It stores the answer, then tells that it is gone.</summary>
public abstract class ConsentPromptViewBase : Component
{
    internal Action? OnPromptDismissed;

    public abstract void Initialize();

    protected void NotifyPromptDismissed() => OnPromptDismissed?.Invoke();
}
