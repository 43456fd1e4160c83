namespace QuillmoorGames;

/// <summary>Where a player's data is kept.</summary>
public enum DataType { Preferences, PersistentData }

public sealed class GameConfig : Asset
{
    public DataType DataType;

    /// <summary>Writes every change of the player's data at once, instead of when the game is paused or ends.</summary>
    public bool AutoSave;

    // For the start of the game

    public int TargetFrameRate = 120;
    [RemoteSetting("gameSceneId")] public int sceneId = 1;
    [RemoteSetting("IsMarqueeInitializationEssential")] public bool IsMarqueeInitializationEssential = true;

    /// <summary>Further steps that the game itself reports.</summary>
    public string[] CustomProcesses = [];

    // Testers' devices

    [RemoteSetting("openDebugMenuOnTestDevices")] public bool OpenDebugMenuOnTestDevices;
    [RemoteSetting("gameTestDeviceIds", ParserType = RemoteSettingAttribute.Parser.JSON)] public string[] TestDeviceIds = [];
}
