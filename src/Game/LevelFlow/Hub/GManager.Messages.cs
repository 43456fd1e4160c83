namespace Brindle.Game;

// Short messages over the game.
public sealed partial class GManager
{
    public Template<ScreenAssigner> MessageSystem01, HeadShotMessageSystem03;
    public Template ComboMessageSystem02;
    public Template<WindowAssigner> Window02;
    public SimpleAudioEvent? DeniedSound;

    /// <summary>Seconds between two notices.</summary>
    public float MessageDelayTime = .8f;

    /// <summary>A notice, unless one has just been shown.</summary>
    public void SendMessageTitle(string title, bool tick, float delayTime) { }

    /// <summary>A notice that is always shown.</summary>
    public void SendMessageTitle(string title) { }

    /// <summary>News of the fight, with an icon on either side.</summary>
    public void SendMessageScreenUI(string title, Sprite? left, Sprite? right, float delayTime, Vector3 spawnLocationOffset, Color leftColor, Color rightColor) { }
    public void SendMessageCombo(string message, string number, string time, bool showTime, Sprite? timeIcon, Sprite? topIcon, Sprite? sideIcon, float delayTime, Vector3 spawnLocation) { }
    public void SendWindow2(string title, string message, Action<int>? action, string buttonName, int windowCode) { }
    public void SendOperatorMessage(string message) { }
    public void MenuDescriptionSwitch() { }
}
