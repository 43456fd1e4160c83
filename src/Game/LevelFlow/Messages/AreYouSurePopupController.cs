namespace Brindle.Game;

/// <summary>Lets a button ask first, and then presses another for the player.</summary>
public sealed class AreYouSurePopupController : Component
{
    public bool active = true;

    /// <summary>Its button 0 confirms, its button 1 cancels.</summary>
    public Template<UIAssigner> popupPrefab;
    public SceneObject? spawnParent;

    /// <summary>Pressed when the player confirms or cancels.</summary>
    public Button? positiveButton, negativeButton;
    public EventList additonalPositiveEvent, additonalNegativeEvent;

    UIAssigner? popup;

    public void ShowPopup()
    {
        if (popup != null) popup.Object.Destroy();
        if (!active) return;
        popup = popupPrefab.Make(parent: spawnParent);
        popup._Buttons[0].OnClick += () => Answer(additonalPositiveEvent, positiveButton);
        popup._Buttons[1].OnClick += () => Answer(additonalNegativeEvent, negativeButton);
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
        foreach (var (text, value) in popup._Texts.Zip(texts)) text.Value = value;
    }
}
