using System.Globalization;
namespace Brindle.Meta;

// Which season is on, and until when.
public sealed partial class BWK_BattlePass
{
    /// <summary>The season, where there is no queue of them.</summary>
    public BWK_BattlePassData passData;
    public BWK_BattlePassDatasQueue? passDatasQueue;

    /// <summary>Also told at the next start, if the game was closed meanwhile.</summary>
    public EventList SeasonEndedEvent;

    const string DatePattern = "dd/MM/yyyy HH:mm:ss";

    DateTime? startTime, endTime;
    bool isOver;                                        // and no other has been set
    FreePass[] freePasses = [], premiumPasses = [];     // the season's rows, which others may try out differently

    public int SeasonNumber { get; private set; }

    /// <summary>It hasn't begun yet.</summary>
    bool battlePassLocked => startTime > Time.Local;

    /// <summary>When the season begins, or else ends.</summary>
    DateTime? NextTurn => battlePassLocked ? startTime : endTime;

    BWK_BattlePassData[] Seasons => passDatasQueue?.BattlePassDatas ?? [remotePassData ?? passData];
    BWK_BattlePassData[] Own => Array.FindAll(Seasons, season => season.usePlayerBasedStartEnd);

    string LastSeasonKey => battlePassName + " Last Season ";
    string CycleKey => battlePassName + " Loop Count ";
    string CycleStartKey => battlePassName + " Queue Start Date ";

    /// <summary>A season that is over waits for an open offer, since a video may be running for it.</summary>
    protected override void OnFrame()
    {
        if (endTime <= Time.Local && offer == null) Public_InitializeScript();
        else if (BattlePassLockedUI.Active != battlePassLocked) Refresh();
        ShowTimeLeft();
    }

    /// <summary>A season can't have begun in the future, so the clock was set back.</summary>
    protected override void OnFocus(bool focused)
    {
        if (!focused || !battlePassLocked || Own.Length == 0) return;
        outdated = true;
        Public_InitializeScript();
    }

    /// <summary>False if the same one is still on.</summary>
    bool FindSeason()
    {
        if (SeasonNumber != 0 && !(endTime <= Time.Local) && !outdated) return false;
        outdated = false;
        var before = Preferences.GetInt(LastSeasonKey);
        if (Own.Length > 0) FindOwnSeason(Own);
        else FindCommonSeason(Seasons);
        Preferences.SetInt(LastSeasonKey, SeasonNumber);
        if (before != 0 && before != SeasonNumber) SeasonEndedEvent.Raise();
        return true;
    }

    /// <summary>One after the other, since the player first came. Who was away when the last one ended begins anew now.</summary>
    void FindOwnSeason(BWK_BattlePassData[] seasons)
    {
        var (cycle, start) = (Preferences.GetInt(CycleKey), SavedTime.Start(CycleStartKey, Time.Local) ?? Time.Local);
        if (Array.TrueForAll(seasons, season => season.useStartAndEndDates) && seasons.Aggregate(start, EndOf) <= Time.Local)
            (cycle, start) = (cycle + 1, Time.Local);
        Preferences.SetInt(CycleKey, cycle);
        SavedTime.Write(CycleStartKey, start);

        var index = 0;
        while (seasons[index].useStartAndEndDates && EndOf(start, seasons[index]) <= Time.Local) start = EndOf(start, seasons[index++]);
        Choose(seasons[index], cycle * seasons.Length + index + 1, start);
    }

    /// <summary>The same for everybody: the one that is on, or else the next, or else the last.</summary>
    void FindCommonSeason(BWK_BattlePassData[] seasons)
    {
        var dated = new List<(BWK_BattlePassData Season, DateTime Start)>();
        foreach (var one in seasons)
            if (DateTime.TryParseExact(one.StartDateString, DatePattern, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)) dated.Add((one, date));
            else Log.Error($"{one.BattlePassName}: Please set a valid start date!");
        if (dated.Count == 0) dated.Add((seasons[0], Time.Local));      // the page has something to show
        dated.Sort((a, b) => a.Start.CompareTo(b.Start));
        var (season, start) = dated.Find(one => EndOf(one.Start, one.Season) > Time.Local);
        if (season == null) (season, start) = dated[^1];
        Choose(season, season.SeasonNumber, start);
        if (endTime <= Time.Local) (endTime, isOver) = (null, true);
    }

    /// <summary>A season lasts a day at least, whatever its file says.</summary>
    DateTime EndOf(DateTime start, BWK_BattlePassData season) => start + Math.Max(season.DaysToFinish, 1) * (debugMode && daysToSecons ? TimeSpan.FromSeconds(1) : TimeSpan.FromDays(1));

    void Choose(BWK_BattlePassData season, int number, DateTime start)
    {
        (SeasonNumber, startTime, endTime, isOver) = (number, start, season.useStartAndEndDates ? EndOf(start, season) : null, false);
        passData = remotePassData ?? season;
        (freePasses, premiumPasses) = ([.. passData.FreePasses.Select(row => row.Copy())], [.. passData.PremiumPasses.Select(row => row.Copy())]);
    }
}
