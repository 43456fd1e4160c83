namespace QuillmoorGames;

/// <summary>The one question of the consent platform's stand-in: everything or nothing.</summary>
public sealed class ConsentLayer : Component
{
    public Entrance animator;
    public Button allowButton, refuseButton;

    /// <summary>Calls back once it is gone.</summary>
    public void Ask(Action<bool> answered)
    {
        var allowed = false;
        allowButton.OnClick += () => Close(true);
        refuseButton.OnClick += () => Close(false);
        animator.OnClosed += () =>
        {
            Object.Destroy();
            answered(allowed);
        };

        void Close(bool answer)
        {
            allowed = answer;
            animator.Close();
        }
    }
}
