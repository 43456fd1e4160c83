/*
 * Ties vibrations to buttons and to objects that become enabled, as set up in two lists, and
 * offers methods that vibrate directly. OnStarted goes through both lists once and adds a handler
 * for each button and object, so entries added afterwards stay without one.
 */
using QuillmoorGames;
namespace Brindle.Game;

/// <summary>Lets buttons and appearing screens be felt.</summary>
public sealed class VibratorVibration : Component
{
    public List<ButtonsAndVibration> ButtonsVibrateList = [];

    /// <summary>Each time they appear from now on.</summary>
    public List<ObjectsAndVibration> ObjectsVibrateList = [];

    protected override void OnStarted()
    {
        // The handler holds the entry, not its type, so a VibrationType changed later counts from
        // the next click.
        foreach (var entry in ButtonsVibrateList)
            foreach (var button in entry.buttons) button.OnClick += () => Vibrator.Vibrate(entry.VibrationType);
        foreach (var entry in ObjectsVibrateList)
            foreach (var item in entry.SceneObjects) item.Add<BWK_OnEnableEvent>().OnEnableEvents += () => Vibrator.Vibrate(entry.VibrationType);
    }

    // ---- For content

    public void VibrateSoft() => Vibrator.Vibrate(VibrationType.Soft);
    public void VibrateSelection() => Vibrator.Vibrate(VibrationType.Selection);
    public void VibrateLight() => Vibrator.Vibrate(VibrationType.Light);
    public void VibrateMedium() => Vibrator.Vibrate(VibrationType.Medium);
    public void VibrateRigid() => Vibrator.Vibrate(VibrationType.Rigid);
    public void VibrateHeavy() => Vibrator.Vibrate(VibrationType.Heavy);

    // With an object, only while that is there.
    public void VibrateSoft(SceneObject item) => VibrateFor(item, VibrationType.Soft);
    public void VibrateMedium(SceneObject item) => VibrateFor(item, VibrationType.Medium);
    public void VibrateHeavy(SceneObject item) => VibrateFor(item, VibrationType.Heavy);

    /// <summary>
    /// Does nothing while the item is inactive in the scene.
    /// </summary>
    static void VibrateFor(SceneObject item, VibrationType type)
    {
        if (item.ActiveInScene) Vibrator.Vibrate(type);
    }
}

/// <summary>
/// One strength for a group of buttons; another strength needs another entry.
/// </summary>
public sealed class ButtonsAndVibration
{
    public VibrationType VibrationType;
    public List<Button> buttons = [];
}

public sealed class ObjectsAndVibration
{
    public VibrationType VibrationType;
    public List<SceneObject> SceneObjects = [];
}
