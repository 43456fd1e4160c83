namespace Brindle.Game;

// The list of all levels, and the stars that are saved for them.
public sealed partial class GManager
{
    public MissionInfoData missionInfoData;

    /// <summary>Shows on the start button which weapons the level needs, from the level after this one on.</summary>
    public bool ShowMissionInfo;
    public int UnlockLevelForMissionInfo;
    public Template? GunInfoTextPrefab, GunInfoPrefab;

    /// <summary>The kinds of weapons that the level needs.</summary>
    public bool SMBIC_Pistols { get; private set; }
    public bool SMBIC_Rifles { get; private set; }
    public bool SMBIC_Snipers { get; private set; }

    /// <summary>Of the current level; -1 if none are saved.</summary>
    public int GetLevelStar { get; set; }
    public int GetLevelStarWithInfo(int chapterNumber, int levelNumber) => -1;
}
