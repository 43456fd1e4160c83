namespace Brindle.Game;

// The list of rewards, which fills up row by row until the buttons appear.
public sealed partial class EOLScreenController
{
    const string Dollar = "<color=#12B000>$</color>";

    /// <summary>The win screen's rows stand below it.</summary>
    public SceneObject RewardSpawnPoint;
    public float SpawnFirstTimeDelay = 1;

    /// <summary>Seconds between two rows.</summary>
    public float SpawnDelayTime = .4f;

    /// <summary>All have their places from the beginning, so that the page doesn't grow, and come in by their own entrances. Otherwise each is made when it is its turn.</summary>
    public bool RowsHavePlaces;

    /// <summary>Full chests come when the player goes on, rather than over the win that he reads.</summary>
    public bool ChestsWait;

    /// <summary>Without it there are no rows.</summary>
    public bool RewardSpawnActive = true;

    public List<SceneObject> SpawnedRewards { get; } = [];

    Routine? rows, buttons;
    bool atCheckPoint;

    /// <summary>Begins a screen, in place of one that is still filling up.</summary>
    public void SpawnNewRewards(SceneObject spawnPoint, bool goldReward, float firstDelay)
    {
        StopRows();
        atCheckPoint = !goldReward;
        CalculateScoresHere();
        if (!atCheckPoint) OweForWin();
        rows = Run(ShowRows(spawnPoint, goldReward, firstDelay));
    }

    IEnumerator<Wait> ShowRows(SceneObject spawnPoint, bool goldReward, float firstDelay)
    {
        TotalText.Value = $"{Dollar}0";
        foreach (var row in SpawnedRewards) row.Destroy();
        SpawnedRewards.Clear();
        yield return Wait.Until(() => spawnPoint.ActiveInScene);        // another page may come before this one
        var coming = RewardSpawnActive ? Rows(goldReward).ToArray() : [];
        if (RowsHavePlaces)
            foreach (var (place, row) in coming.Index()) Make(row).Get<Entrance>()?.Delay = firstDelay + place * SpawnDelayTime;
        yield return firstDelay;
        foreach (var row in coming)
        {
            if (!RowsHavePlaces) Make(row);
            RowSound?.Play();
            yield return SpawnDelayTime;
        }
        CountUp(TotalText);
        yield return SpawnDelayTime;
        ScoreCalculationCompletedActivateButtons();

        SceneObject Make((string Label, RewardIcon Icon, int Total, string Value) row) =>
            SpawnNewRewards(spawnPoint, row.Label, Screens.Icon(row.Icon), SpawnedRewards, Number(row.Total), row.Value, dollarSign: false);
    }

    Text TotalText => atCheckPoint ? Screens.TotalText : pvpChapterType ? Screens.PVPTotalRewardsText_New : Screens.TotalRewardsText_New;

    IEnumerable<(string Label, RewardIcon Icon, int Total, string Value)> Rows(bool goldReward)
    {
        yield return (KillCache > 1 ? "Kills" : "Kill", RewardIcon.Kills, KillCache, Coins(KillRewardCache));
        if (AccuracyCache >= 1) yield return ("% Accuracy", RewardIcon.Accuracy, AccuracyCache, Coins(AccuracyRewardCache));
        if (HeadshotCache >= 1) yield return (HeadshotCache > 1 ? "Headshots" : "Headshot", RewardIcon.HeadShots, HeadshotCache, Coins(HeadshotRewardCache));
        if (goldReward && goldBardReward >= 1) yield return ("Bonus" + Why("for the win"), RewardIcon.Gold, 0, Number(goldBardReward));
        if (Hub.isOnExtraLevel && bonusLevelExtraMoney >= 1) yield return ("Extra" + Why(pvpChapterType ? "for the match" : "for a special mission"), RewardIcon.Money, 0, Coins(bonusLevelExtraMoney));
        if (pvpChapterType)                             // what each is worth there, and the sum
        {
            yield return ("League Kills", RewardIcon.Kills, KillCache, $"{LeaguePoints(KillCache, 0)} XP");
            if (HeadshotCache >= 1) yield return ("League Headshots", RewardIcon.HeadShots, HeadshotCache, $"{LeaguePoints(0, HeadshotCache)} XP");
            yield return ("League XP", RewardIcon.League, LeaguePoints(KillCache, HeadshotCache), "");
        }
        if (ExtraRewardCache >= 1) yield return ("Extra" + Why("for the video"), RewardIcon.Money, 0, Coins(ExtraRewardCache));
    }

    static string Why(string words) => $" <color=mute>{words}</color>";
    static string Number(int number) => number == 0 ? "" : $"{number}";
    static string Coins(int number) => number == 0 ? "" : $"${number}";

    void CountUp(Text text)
    {
        var total = TotalRewardCache;
        var extra = atCheckPoint ? 0 : ExtraRewardCache;        // there it stands beside the total
        if (total > 0) CountSound?.Play();
        Tween(() => 0, value => text.Value = $"{Dollar}{value}", total, .5f).Then(() =>
        {
            if (extra <= 0) return;
            Pop(text.Object);
            Tween(() => 0, value => text.Value = $"{Dollar}{total} + {value}", extra, .5f).Then(() => Pop(text.Object));
        });
    }

    static void Pop(SceneObject text) => text.ScaleTo(text.LocalScale, .2f).From(text.LocalScale * 1.2f);

    // ---- One row

    /// <summary>Makes a row of this screen.</summary>
    public void SpawnNewRewards(SceneObject spawnPoint, string label, Sprite? sprite, int total, int value, bool dollarSign)
    {
        if (RewardSpawnActive) SpawnNewRewards(spawnPoint, label, sprite, SpawnedRewards, total, value, dollarSign);
    }

    /// <summary>Makes a row and adds it to a list. A total or value of 0 isn't shown.</summary>
    public SceneObject SpawnNewRewards(SceneObject spawnPoint, string label, Sprite? sprite, List<SceneObject> list, int total, int value, bool dollarSign) =>
        SpawnNewRewards(spawnPoint, label, sprite, list, Number(total), Number(value), dollarSign);

    public SceneObject SpawnNewRewards(SceneObject spawnPoint, string label, Sprite? sprite, List<SceneObject> list, string totalText, string valueText, bool dollarSign)
    {
        var row = Screens.RewardPrefab.Make(parent: spawnPoint);
        row.Value.Object.Active = valueText != "";
        row.Value.Value = dollarSign ? "$" + valueText : valueText;
        row.Label.Value = totalText == "" ? label : $"{totalText} {label}";
        row.Icon.Sprite = sprite;
        list.Add(row.Object);
        return row.Object;
    }

    // ---- The end of the list

    void ScoreCalculationCompletedActivateButtons()
    {
        Screens.Multiplicator.Active = true;
        Screens.MultipliedScoreText.Object.Active = true;
        Screens.MultiplyButtonGroup.Active = true;
        buttons = Run(ShowNextButtons());
    }

    IEnumerator<Wait> ShowNextButtons()
    {
        yield return .2f;
        Screens.RestartButtonGroup.Active = true;
        yield return .2f;
        Screens.NextButtonGroup.Active = true;
        if (Hub.isOnExtraLevel) yield break;
        var chests = Hub.intervalChestSystemBridge;
        if (atCheckPoint && !chests.showOnCheckpoint) yield break;
        chests.Get<BWK_ChestSystem>()?.ShowStep(atCheckPoint ? Screens.CheckPointScreen : Screens.WinScreen);
        if (atCheckPoint || !ChestsWait) chests.ShowChestProgress();
    }

    /// <summary>The screen was left while it was still filling up.</summary>
    public void StopRows()
    {
        rows?.Stop();
        buttons?.Stop();
    }
}
