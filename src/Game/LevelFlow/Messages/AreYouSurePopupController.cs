/*
 * Puts a yes/no question between a button and its effect. ShowPopup makes the question from a
 * template, Answer passes the choice on to an event list and another button, and SetTexts fills in
 * the wording, so it has to come after ShowPopup.
 */
namespace Brindle.Game;

/// <summary>Lets a button ask first, and then presses another for the player.</summary>
public sealed class AreYouSurePopupController : Component
{
    public bool active = true;

    public Template<QuestionView> popupPrefab;
    public SceneObject? spawnParent;

    /// <summary>Pressed when the player confirms or cancels.</summary>
    public Button? positiveButton, negativeButton;
    public EventList additonalPositiveEvent, additonalNegativeEvent;

    QuestionView? popup;

    public bool IsAsking => popup != null && popup.Object.ActiveInScene;

    public void ShowPopup()
    {
        // Comes before the test of active, so a call while inactive still takes an older question
        // away.
        if (popup != null) popup.Object.Destroy();
        if (!active) return;
        popup = popupPrefab.Make(parent: spawnParent);
        popup.Yes.OnClick += () => Answer(additonalPositiveEvent, positiveButton);
        popup.No.OnClick += () => Answer(additonalNegativeEvent, negativeButton);
    }

    void Answer(EventList also, Button? button)
    {
        also.Raise();
        if (button != null) button.OnClick.Raise();
        if (popup != null) popup.Object.Destroy();
    }

    public void SetTexts(List<string> texts)
    {
        if (popup == null) return;
        // Zip ends with the shorter list: two strings for three fields leave the third as it was.
        foreach (var (text, value) in popup.Texts.Zip(texts)) text.Value = value;
    }
}

public sealed class QuestionView : Component
{
    public Button Yes, No;

    /// <summary>Those that whoever asks can fill in.</summary>
    public Text[] Texts = [];
}
