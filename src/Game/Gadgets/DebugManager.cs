/*
 * Shows or hides a panel in step with Switched, which starts out false, and leaves skipping a
 * level to GManager's instance.
 */
namespace Brindle.Game;

/// <summary>The panel of developers' buttons.</summary>
public sealed class DebugManager : Component
{
    public SceneObject DebugPanel;

    public bool Switched { get; private set; }

    protected override void OnCreated() => Object.Keep();

    public void SwitchMenu() => DebugPanel.Active = Switched = !Switched;
    public void NextLevel() => GManager.instance.GoNextLevel();
}
