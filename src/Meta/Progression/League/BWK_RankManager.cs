namespace Brindle.Meta;

/// <summary>
/// The league: a hundred places, and the player stands where his points put him. The others are made up, at even distances between
/// the points that lead into this league and those that lead into the next. It knows nothing of the game and pays nothing itself.
/// </summary>
public sealed partial class BWK_RankManager : Component
{
    const int Places = 100;

    /// <summary>Saved state goes by it.</summary>
    public string LeagueCodeName = "League_";

    /// <summary>From the lowest league to the highest.</summary>
    public string[] _LeagueNames;

    /// <summary>In the same order, and one more for who has completed them all.</summary>
    public Sprite[] _RankImages;

    /// <summary>The points that each league begins with, and those that complete the last one.</summary>
    public List<int> RankMinMaxList;

    /// <summary>How many points of a rival stand for a kill, and half as many head shots.</summary>
    public int KillAndHeadShotFromXP = 3;
    public BWK_LeagueRivals Rivals;
    public Sprite[] flagList;

    public EventList OnRankUp;

    /// <summary>What somebody is called, his points and his flag: for whoever shows the two sides of a match.</summary>
    public EventList<string, int, Sprite> GetPlayerInfoFromCurrentRankEvent, GetRandomPlayerInfoFromCurrentRankEvent;

    // ---- What is known of the player; all else follows from it

    public string PlayerName => Preferences.GetText(Key("PlayerName")) is { Length: > 0 } name ? name : "You";
    int PlayerXP => Preferences.GetInt(Key("PlayerXP"));
    int PlayerPreviousXP => Preferences.GetInt(Key("PlayerPreviousXP"));

    /// <summary>What everybody begins with is no win.</summary>
    public bool HasWonMatches => PlayerPreviousXP > 0;

    string Key(string what) => LeagueCodeName + what;

    /// <summary>All that he has reached so far.</summary>
    public void SetAndSavePlayerRankData(int kill, int headshot, int xp)
    {
        Preferences.SetInt(Key("PlayerPreviousXP"), PlayerXP);
        Preferences.SetInt(Key("PlayerKill"), kill);
        Preferences.SetInt(Key("PlayerHeadShot"), headshot);
        Preferences.SetInt(Key("PlayerXP"), xp);
        UpdateRankData();
    }

    public void ChangeNickNameUpdateText(string NickName)
    {
        Preferences.SetText(Key("PlayerName"), NickName.Trim());
        UpdateRankData();
    }

    /// <summary>For developers: forgets the player's way through the leagues. Nothing else is lost.</summary>
    public void DeleteAllSave()
    {
        Preferences.DeleteAll(LeagueCodeName);
        UpdateRankData();
    }

    // ---- Leagues

    /// <summary>What operators try out, from the next update on. Each league needs its points and an emblem, and so does having completed them all.</summary>
    public void SetRemoteParameters(List<int> thresholds, int killandheadshotfromxp, List<string> LeagueNames)
    {
        if (LeagueNames.Count == 0 || thresholds.Count != LeagueNames.Count + 1 || _RankImages.Length < thresholds.Count || !thresholds.SequenceEqual(thresholds.Distinct().Order()))
            Log.Error($"{this}: {LeagueNames.Count} leagues need {LeagueNames.Count + 1} rising numbers of points, and as many emblems.");
        else (RankMinMaxList, KillAndHeadShotFromXP, _LeagueNames) = (thresholds, killandheadshotfromxp, [.. LeagueNames]);
    }

    /// <summary>The number of the league that so many points lead into, from 1.</summary>
    public int ReturnRankListFromXp(int xp) => RankMinMaxList.FindLastIndex(least => xp >= least) + 1;

    /// <summary>Who has completed them all stays in the last one.</summary>
    int LeagueOf(int xp) => Math.Clamp(ReturnRankListFromXp(xp) - 1, 0, _LeagueNames.Length - 1);
    int League => LeagueOf(PlayerXP);

    /// <summary>The place in his league, from 0.</summary>
    public int ReturnPlayerOrder() => PlaceWith(PlayerXP);

    int PlaceWith(int xp) => RivalsIn(League).FindIndex(rival => rival.XP <= xp) is >= 0 and var place ? place : Places - 1;

    /// <summary>From 0 for the last place to 1 for the first.</summary>
    float Progress => (Places - ReturnPlayerOrder()) / (float)Places;

    /// <summary>Everybody else there, the best one first. They are the same each time.</summary>
    List<BWK_RankData> RivalsIn(int league)
    {
        var points = GenerateNumberList(RankMinMaxList[league], RankMinMaxList[league + 1]);
        var rivals = new List<BWK_RankData>();
        var step = Rivals.Names.Length % 37 == 0 ? 41 : 37;     // leads through all names
        for (var i = Places - 2; i >= 0; i--)
            rivals.Add(new(Rivals.Names[(i * step + league * 53) % Rivals.Names.Length], flagList[(i * 7 + league * 3) % flagList.Length], points[i], ReturnKillFromXp(points[i]), ReturnHeadShotFromXp(points[i])));
        return rivals;
    }

    /// <summary>At even distances, one for each place.</summary>
    public static List<int> GenerateNumberList(int startValue, int endValue) =>
        [.. Enumerable.Range(0, Places).Select(i => (int)Math.Round(startValue + (endValue - startValue) / (Places - 1.0) * i))];

    public int ReturnKillFromXp(int xp) => KillAndHeadShotFromXP > 0 ? xp / KillAndHeadShotFromXP : 0;
    public int ReturnHeadShotFromXp(int xp) => ReturnKillFromXp(xp) / 2;

    BWK_RankData Player => new(PlayerName, flagList[PlayerFlag], PlayerXP, Preferences.GetInt(Key("PlayerKill")), Preferences.GetInt(Key("PlayerHeadShot")));

    // ---- For matches

    public void GetPlayerInfoFromCurrentRank() => GetPlayerInfoFromCurrentRankEvent.Raise(PlayerName, PlayerXP, flagList[PlayerFlag]);

    public void GetRandomPlayerInfoFromCurrentRank()
    {
        var rival = Chance.Pick(RivalsIn(League).FindAll(rival => rival.Flag != flagList[PlayerFlag]));
        GetRandomPlayerInfoFromCurrentRankEvent.Raise(rival.Name, rival.XP, rival.Flag);
    }
}
