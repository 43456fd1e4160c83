/*
 * Holds one selection at a time: SelectedNow turns away repeated calls, so each change raises its
 * event once.
 */
namespace Brindle.Toolkit;

/// <summary>Lets designers answer when its object is aimed at or clicked.</summary>
public sealed class BWK_Selected : Component, ISelectable<SceneObject>
{
    public BWKEventSceneObject SelectedEvent, NotSelectedEvent, OnClickedEvent;

    public SceneObject? SelectedObject { get; private set; }
    public SceneObject? Selector { get; private set; }
    public bool SelectedNow { get; private set; }

    public void Selected(SceneObject selector)
    {
        if (SelectedNow) return;
        (SelectedObject, Selector, SelectedNow) = (Object, selector, true);
        SelectedEvent.Raise(selector);
    }

    public void NotSelected(SceneObject selector)
    {
        // Any caller may end the selection, since the selector is not compared with the stored
        // one.
        if (!SelectedNow) return;
        (SelectedObject, Selector, SelectedNow) = (null, null, false);
        NotSelectedEvent.Raise(selector);
    }

    public void OnClicked(SceneObject item)
    {
        // Takes the clicked item even while nothing is selected; SelectedNow and Selector stay as
        // they are.
        SelectedObject = item;
        OnClickedEvent.Raise(item);
    }
}
