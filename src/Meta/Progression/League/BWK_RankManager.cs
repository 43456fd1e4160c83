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

    // ---- Leagues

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
        var (bottom, top) = (RankMinMaxList[league], RankMinMaxList[league + 1]);
        var rivals = new List<BWK_RankData>();
        for (var i = Places - 2; i >= 0; i--)
        {
            var xp = bottom + (int)Math.Round((top - bottom) * i / (double)(Places - 1));
            var kills = KillAndHeadShotFromXP > 0 ? xp / KillAndHeadShotFromXP : 0;
            rivals.Add(new(Rivals.Names[(i * 37 + league * 53) % Rivals.Names.Length], flagList[(i * 7 + league * 3) % flagList.Length], xp, kills, kills / 2));
        }
        return rivals;
    }

    BWK_RankData Player => new(PlayerName, flagList[PlayerFlag], PlayerXP, Preferences.GetInt(Key("PlayerKill")), Preferences.GetInt(Key("PlayerHeadShot")));

    // ---- For matches

    public void GetPlayerInfoFromCurrentRank() => GetPlayerInfoFromCurrentRankEvent.Raise(PlayerName, PlayerXP, flagList[PlayerFlag]);

    public void GetRandomPlayerInfoFromCurrentRank()
    {
        var rival = Chance.Pick(RivalsIn(League).FindAll(rival => rival.Flag != flagList[PlayerFlag]));
        GetRandomPlayerInfoFromCurrentRankEvent.Raise(rival.Name, rival.XP, rival.Flag);
    }
}
