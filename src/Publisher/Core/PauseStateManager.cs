namespace QuillmoorGames;

/// <summary>Knows whether the game is paused or has lost the player's attention to another window.</summary>
public sealed class PauseStateManager : SingletonBehaviour<PauseStateManager>
{
    static readonly PerRun<Subject<bool>> paused = new(() => new(false));

    Func<bool> externalPauseStateGetter = () => true;

    public static Subject<bool> Paused => paused.Value;

    [StartUp(Phase.AfterFirstScene)]
    static void Inject() => _ = Instance;

    /// <summary>Replaces what decides whether a lost focus counts as a pause. Without it, it does.</summary>
    public void SetExternalPauseStateGetter(Func<bool> externalPauseStateGetter) =>
        this.externalPauseStateGetter = externalPauseStateGetter
            ?? throw new ArgumentException("You cannot set a null external pause state getter", nameof(externalPauseStateGetter));

    protected override void OnFocus(bool focused) => Paused.Value = !focused && externalPauseStateGetter();
    protected override void OnPause(bool paused) => Paused.Value = paused && externalPauseStateGetter();
}
