/*
 * Ends score matches. A win gives Win the league counting and a coroutine, ShowMatchWin, which
 * starts the league list, waits until LeagueListAnimationCompleted sets leagueAnimFinished, and
 * only then opens the win page and raises the late events. A loss or draw leaves the league alone
 * and hands its page to ShowLoss.
 */
namespace Brindle.Game;

// The ends of score matches. A win shows the league before its rewards.
public sealed partial class GManager
{
    /// <summary>A match is there, but hasn't begun or is over.</summary>
    public bool MatchHoldsStill => scenePvpManager is { Running: true, gameActive: false };

    public void PVPLevelCompleted() => Win(CountForLeague, _uiManager.PVPRewardsSpawnPoint, ShowMatchWin);

    IEnumerator<Wait> ShowMatchWin()
    {
        _uiManager.PVPx2ClaimButtonRoot.Active = false;
        _uiManager.PVPNoThanksButtonRoot.Active = false;
        yield return Wait.RealSeconds(1);
        // Cleared before the list starts: if an earlier match left it true, the wait below would
        // pass at once.
        leagueAnimFinished = false;
        Run(StartLeagueListAnimation());
        yield return Wait.Until(() => leagueAnimFinished);
        _uiManager.LeagueScreen.Active = false;
        _uiManager.PVPAndLeagueRoot.Active = false;
        PVPWinScreenActive();
        yield return Wait.RealSeconds(1);
        // Late1 came with the page in PVPWinScreenActive, so the three events go out in order, a
        // second apart.
        OnLevelCompletedLate2Event.Raise();
        yield return Wait.RealSeconds(1);
        OnLevelCompletedLate3Event.Raise();
    }

    void PVPWinScreenActive()
    {
        Open(_uiManager.PVPWinScreen);
        ShowHideCurrencyUI(true);
        _uiManager.PVPScoresAndPlayersRoot.Active = true;
        _uiManager.PVPx2ClaimButtonRoot.Active = true;
        _uiManager.PVPNoThanksButtonRoot.Active = true;
        _uiManager.PVPPlayAgianRoot.Active = true;
        OnLevelCompletedLate1Event.Raise();
    }

    public void PVPLevelFailed(string reason)
    {
        if (IsLevelCompleted) return;                   // who died has failed already
        TellLoss(reason);
        // Kept so that Revive can stop it. Only the exact text "Draw" picks the draw page; any
        // other reason gets the fail page.
        ending = Run(ShowLoss(reason == "Draw" ? _uiManager.PVPDrawScreen : _uiManager.PVPFailScreen));
        _uiManager.PVPScoresAndPlayersRoot.Active = true;
        _uiManager.PVPFailReasonText.Value = reason;
    }

    // ---- League

    public EventList StartLeagueListAnimationEvent;
    public bool leagueAnimFinished { get; private set; }

    void CountForLeague()
    {
        IncreaseDailyQuest("PlayPVP");
        var (kills, headShots) = (_playerManager._TotalKills, _playerManager._TotalHeadShot);
        _moneyController.IncreasePVPLeagueKills(kills);
        _moneyController.IncreasePVPLeagueHeadShots(headShots);
        _moneyController.IncreasePVPLeagueXP(EOLScreenController.LeaguePoints(kills, headShots));
        scenePvpManager!.AssignNewScoreToWinner();
        // Read after the increases above, so listeners get the league's stored values and not just
        // this match's.
        _EolScreenController.IncreasePVPLeagueStatsEvent.Raise(_moneyController.PVPLeagueKills.Value, _moneyController.PVPLeagueHeadShots.Value, _moneyController.PVPLeagueXP.Value);
    }

    IEnumerator<Wait> StartLeagueListAnimation()
    {
        yield return Wait.EndOfFrame;
        _uiManager.LeagueScreen.Active = true;
        _uiManager.PVPAndLeagueRoot.Active = true;
        // Hidden while the list plays; LeagueListAnimationCompleted brings them back.
        foreach (var image in _uiManager.LeagueBGImages) image.Active = false;
        StartLeagueListAnimationEvent.Raise();
    }

    /// <summary>For whoever plays that animation: a match waits for it.</summary>
    public void LeagueListAnimationCompleted()
    {
        ShowInterstitial("PVPCompleted", -1);
        // Releases ShowMatchWin, which has no time limit: as long as this stays false, the win
        // page doesn't open.
        leagueAnimFinished = true;
        foreach (var image in _uiManager.LeagueBGImages) image.Active = true;
    }
}
