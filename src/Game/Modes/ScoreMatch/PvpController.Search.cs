/*
 * Plays out the search for an opponent, from the press of the button to the opening of the arena.
 * SearchStart turns the player away where no search is allowed, shows a notice when there is no
 * network, and otherwise starts SearchCountDown. That routine calls OpponentFound and, after a
 * second countdown, StartBattle. CancelSearch ends it at the player's wish and StopSearch puts the
 * page back. The running routines are kept in search and notice, so that they can be stopped from
 * outside.
 */
using QuillmoorGames;
namespace Brindle.Game;

// Looking for somebody, until the arena opens.
public sealed partial class PvpController
{
    const string LastMapKey = "LastChosenPVPMap";
    const int Shuffles = 5;                             // in a second of the search
    const float Arrival = .3f;                          // seconds in which the arena falls into its frame and the other one steps in
    static readonly Vector3 above = new(0, 850, 0), aside = new(1.2f, 0, 0);

    Routine? search, notice;

    /// <summary>
    /// Stays true through the last countdown and StartBattle until StopSearch clears it; meanwhile
    /// another SearchStart returns early instead of starting a second countdown.
    /// </summary>
    public bool IsSearching { get; private set; }

    public void SearchStart()
    {
        if (!Hub.isOnMenuOrInLevel)
        {
            Hub.SendMessageTitle("Not Available in Level!", false, 2);
            return;
        }
        if (IsSearching) return;
        if (InArena)
        {
            Hub._uiManager.MainMenuRoot.Active = true;
            OpenCloseForPlayAgain.Active = true;
            pvpMainMenuButton.ButtonClicked();
            if (!Running)                               // whoever tries out an arena may not be so far yet
            {
                CancelSearch();
                return;
            }
        }
        HideNotice();
        if (App.FindReachability() == Reachability.None)
        {
            notice = Run(CheckForConnection());
            return;
        }
        IsSearching = true;
        ShowSearch();
        SearchingSound?.Active = true;
        LiveGamobject?.StandBelow(LiveActiveParent);
        SearchStartEvent.Raise();
        SearchStartsound?.Play(Object);
        Vibrator.Vibrate(VibrationType.Medium);
        search = Run(SearchCountDown());
    }

    void HideNotice()
    {
        notice?.Stop();                                 // in an arena it would end the search that has begun since
        notice = null;
        NoWifiImage.Active = false;
    }

    IEnumerator<Wait> CheckForConnection()
    {
        CancelSearchingSound?.Play(Object);
        NoWifiImage.Active = true;
        yield return 5;
        // Cleared before CancelSearch loads the next level, because OnDisabled takes a pending
        // notice in an arena as a reason to load it too.
        notice = null;
        NoWifiImage.Active = false;
        if (InArena) CancelSearch();
    }

    void ShowSearch()
    {
        BattleStartButton.Active = PlaceButton.Active = false;
        _searchingPanel.Active = CancelButton.Active = LookingForPlayersText.Active = true;
        PlayersRoot.Active = OpponentImage.Active = VSText.Active = false;
        BattleStarting.Object.Active = BattleStartingCountDown.Object.Active = false;
    }

    IEnumerator<Wait> SearchCountDown()
    {
        var found = Chance.Between(_FindRandomTime.X, _FindRandomTime.Y);
        // Each number lasts a second, made of Shuffles steps. Counting from 20 with found at 14.5
        // shows 20 down to 15, so the opponent turns up after six seconds. If found lies above
        // _startTime, the loop is skipped and he is there at once.
        for (var left = _startTime; left >= found; left--)
        {
            _timeText.Value = $"{left}";
            for (var i = 0; i < Shuffles; i++)
            {
                MapImage.Sprite = LevelSprites[i % LevelSprites.Count];
                // One to three dots: i from 0 to 4 gives 1, 1, 2, 2, 3.
                DotText.Value = new('.', i / 2 % 3 + 1);
                yield return 1f / Shuffles;
            }
        }
        OpponentFound();
        // Zero stays for a second as well, so the battle starts four seconds after the opponent is
        // found.
        for (var left = 3; left >= 0; left--)
        {
            BattleStartingCountDown.Value = $"{left}";
            CountSound?.Play(Object);
            yield return 1;
        }
        StartBattle();
    }

    /// <summary>The arenas come in turn.</summary>
    void OpponentFound()
    {
        MapImage.Sprite = LevelSprites[Preferences.NextInTurn(LastMapKey, LevelSprites.Count)];
        // Draws new looks and so has to come before DressOpponent, which would otherwise put the
        // previous opponent's on him.
        Meet();
        DressOpponent(OpponentImage);

        SearchingSound?.Active = false;
        CancelButton.Active = LookingForPlayersText.Active = false;
        PlayersRoot.Active = OpponentImage.Active = VSText.Active = true;
        BattleStarting.Object.Active = BattleStartingCountDown.Object.Active = true;
        ComeIn(MapImage.Object, above);
        ComeIn(OpponentImage, aside);
        NewOpponentFoundSound?.Play(Object);
        OpponentFoundEvent.Raise();
        Vibrator.Vibrate(VibrationType.Heavy);
    }

    static void ComeIn(SceneObject item, Vector3 from)
    {
        // The place it has now is where the move ends; only the start is shifted.
        var place = item.LocalPosition;
        item.MoveLocalTo(place, Arrival).From(place + from).With(Ease.BackOut);
    }

    void StartBattle()
    {
        // Read under the key that OpponentFound gave to NextInTurn. Both have to use the same one,
        // or the arena would not match the picture.
        var map = Preferences.GetInt(LastMapKey);
        BattleStartEvent.Raise();
        OpenSceneEvent.Raise(PVPSceneTypeName, map);
        Hub.SC_StartLevelOnLoad();
    }

    /// <summary>In an arena there is nothing to come back to: the story goes on.</summary>
    public void CancelSearch()
    {
        StopSearch();
        CancelSearchingSound?.Play(Object);
        if (InArena) Hub.LoadNextLevelAndResetparameters();
    }

    /// <summary>
    /// OnDisabled calls this too, so SearchCancelEvent is also raised when no search was under way.
    /// </summary>
    void StopSearch()
    {
        search?.Stop();
        IsSearching = false;
        SearchingSound?.Active = false;
        LiveGamobject?.StandBelow(LiveDefaultParent);
        _searchingPanel.Active = PlayersRoot.Active = OpponentImage.Active = OpenCloseForPlayAgain.Active = false;
        BattleStartButton.Active = PlaceButton.Active = true;
        SearchCancelEvent.Raise();
    }
}
