/*
 * Keeps the listed buttons hidden from the start of a level until it is completed or failed.
 * Hiding waits in a routine for the end of the frame, while showing happens at once.
 */
namespace Brindle.Game;

/// <summary>Hides the buttons that add money while a level is played.</summary>
public sealed class CurrencyButtonControl : Component
{
    public List<SceneObject> addButtons = [];

    protected override void OnEnabled()
    {
        Listen(GManager.OnLevelStart, HideLater);
        Listen(GManager.OnLevelCompleted, Show);
        Listen(GManager.OnLevelFailed, Show);
    }

    void HideLater() => Run(Hide());
    void Show() => SetActive(true);
    void Show(string reason) => SetActive(true);

    IEnumerator<Wait> Hide()
    {
        // Whatever shows a button earlier in this frame is overruled.
        yield return Wait.EndOfFrame;
        SetActive(false);
    }

    void SetActive(bool active)
    {
        foreach (var button in addButtons) button.Active = active;
    }
}
