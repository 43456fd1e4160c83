/*
 * Leads from a point beside the map's way to the menu of special operations and from there into
 * their chapters. MapAnim calls SetUpSpecialOps whenever it draws a map that has extra points, and
 * if the operations are open, this also fills the menu anew. The reward rows made then are kept in
 * spawnedSpecialOpsRewards until the next filling. Answer and Tell also serve the points of the
 * levels.
 */
namespace Brindle.Game;

// The way to the special operations: a point beside the map's way, and the menu behind it.
public sealed partial class MapController
{
    /// <summary>The chapter of each of the menu's buttons, and how the names of its scenes begin.</summary>
    static readonly (string Chapter, string Scenes)[] operations =
        [("Pistol Special Ops", "B-P-Level"), ("Rifle Special Ops", "B-R-Level"), ("Sniper Special Ops", "B-S-Level")];

    /// <summary>
    /// Only whether the key is there counts; its value is not read here.
    /// </summary>
    const string SeenKey = "SpecialOpsSeen";

    public SpecialOpsMenuView SpecialOpsMenuRoot;
    public Sprite LockedPoint, specialOpsPoint;
    public SimpleAudioEvent? ButtonClickSound;

    readonly List<SceneObject> spawnedSpecialOpsRewards = [];

    public void SetUpSpecialOps(UIAssigner? point)
    {
        var open = Preferences.GetInt("SpecialOpsUnlocked") == 1 || Hub.SC_GlobalLevelIndex > Hub.SpecialOpsUnlockLevel;    // an update may have moved that level
        if (point != null)
        {
            var parts = new ExtraPoint(point);
            parts.Face.Sprite = open ? specialOpsPoint : LockedPoint;
            parts.New?.Active = open && !Preferences.Has(SeenKey);
            Answer(parts.Button, open ? () => OpenSpecialOps(parts) : () => Tell("Special Ops is not unlocked yet!"));
        }
        // Stands outside the check for the point, so the menu is filled even where the map has
        // none.
        if (open) SetUpSpecialOpsMenu();
    }

    void OpenSpecialOps(ExtraPoint point)
    {
        // Asked at each press, because the answer was given to the button earlier, when the map
        // was drawn.
        if (!Hub.isOnMenuOrInLevel)
        {
            Tell("Not Available in Level!");
            return;
        }
        SpecialOpsMenuRoot.Object.Active = true;
        Preferences.SetInt(SeenKey, 1);
        point.New?.Active = false;
        ButtonClickSound?.Play(Object);
    }

    void SetUpSpecialOpsMenu()
    {
        // Without this, each new drawing of the map would add its rows to the earlier ones.
        foreach (var row in spawnedSpecialOpsRewards) row.Destroy();
        spawnedSpecialOpsRewards.Clear();
        // Start and Rewards need an entry for each operation; Kinds and Titles may have fewer.
        for (var i = 0; i < operations.Length; i++)
        {
            var (chapter, scenes) = operations[i];
            Answer(SpecialOpsMenuRoot.Start[i], () =>
            {
                Hub.SC_LoadLevelByChapterName(chapter);
                SpecialOpsMenuRoot.Object.Active = false;
            });
            // Has to come before the next line, which reads the index of the chapter requested
            // here. Index 0 of the pistol chapter gives "B-P-Level01", index 11 gives
            // "B-P-Level12".
            Hub.RequestSpecificChapterInfo(chapter);
            var scene = $"{scenes}{Hub.SC_RequestedChapterRemappedIndex + 1:00}";
            ShowRewards(SpecialOpsMenuRoot.Rewards[i], scene);
            if (i < SpecialOpsMenuRoot.Kinds.Length && GManager.PaysLessAgain(Pay, scene)) SpecialOpsMenuRoot.Kinds[i].Value = GManager.LessPay;
            if (i < SpecialOpsMenuRoot.Titles.Length) SpecialOpsMenuRoot.Titles[i].Value = Hub.FindMissionInfo(ChapterTypeNames.SpecialOps, scene)?.MissionTitle ?? "";
        }
        Answer(SpecialOpsMenuRoot.Close, () => SpecialOpsMenuRoot.Object.Active = false);
    }

    static BonusChapterType? Pay => Hub.missionInfoData.bonusChapterTypes.Find(type => type.bonusChapterTypeName == "Special Ops");

    void ShowRewards(SceneObject parent, string scene)
    {
        // Without the pay or the mission this operation gets no rows, but its button still works
        // and the loop goes on.
        if (Pay is not { } pay || Hub.FindMissionInfo(ChapterTypeNames.SpecialOps, scene) is not { } mission)
        {
            Log.Error($"The catalogue doesn't say what '{scene}' pays.");
            return;
        }
        var (multiplier, money, gold) = GManager.PayOf(pay, GManager.PaysLessAgain(pay, scene));
        // The cast drops the fraction: a multiplier of .5, a KillReward of 5 and 7 enemies make
        // 17.5, shown as 17.
        Row("Kills", RewardIcon.Money, mission.EnemyCount, (int)(multiplier * Hub._EolScreenController.KillReward * mission.EnemyCount), true);
        Row("Extra", RewardIcon.Money, 0, money, true);
        if (gold > 0) Row("Bonus", RewardIcon.Gold, 0, gold, false);

        void Row(string label, RewardIcon icon, int total, int value, bool money) =>
            Hub._EolScreenController.SpawnNewRewards(parent, label, Hub._uiManager.Icon(icon), spawnedSpecialOpsRewards, total, value, money);
    }

    static void Answer(Button button, Action press)
    {
        // Clearing first keeps a button to one answer however often the map is drawn; otherwise
        // one press would run several.
        button.OnClick.Clear();
        button.OnClick += press;
    }

    static void Tell(string message) => Hub.SendMessageTitle(message, false, 2);
}
