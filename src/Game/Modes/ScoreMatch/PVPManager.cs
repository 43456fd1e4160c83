namespace Brindle.Game;

/// <summary>
/// A score match: whoever has more points when the time is up has won. The other one is made up, and plays by the player's score,
/// so that it stays close until the end. He, the enemies and the dummies have files of their own.
/// </summary>
public sealed partial class PVPManager : Component
{
    public enum PVPEndState { Win, Lose, Draw }

    const string BestScoreKey = "PVPBestScore";

    /// <summary>Where the player stands; without one, the first waypoint of the scene.</summary>
    public PlayerTrigger? playerTrigger;

    /// <summary>Seconds of the match.</summary>
    public float pvpTimer = 20;

    /// <summary>How long both show themselves before they take their places.</summary>
    public float playersMoveDelay = 1.5f;
    public int gameStartDelay = 3;

    /// <summary>Seconds from the end to the result.</summary>
    public float gameEndDelay = 3;

    public Template<CountDownView> startCountDownPrefab;
    public Template? pvpTimeOverPrefab;
    public SimpleAudioEvent? startCountdownSound;

    /// <summary>By the seconds that are left.</summary>
    public SimpleAudioEvent[] timerEndingSounds = [];

    public EventList PVPStartEvent, PVPEndEvent;

    public int playerScore { get; private set; }
    public int botScore { get; private set; }

    /// <summary>From "GO!" until the time is up.</summary>
    public bool gameActive { get; private set; }
    public PVPEndState pvpEndState { get; private set; }

    /// <summary>Counts down before the match and in it.</summary>
    public Routine? timerCor { get; private set; }
    Routine? ending;

    static GManager Hub => GManager.instance;
    static UIManager Screens => Hub._uiManager;
    static PlayerManager Player => Hub._playerManager;

    protected override void OnEnabled()
    {
        Listen(GManager.OnLevelStart, LevelStart);
        Listen(PlayerManager.HeadShotCounted, IncreasePlayerScore);         // it counts double
    }

    protected override void OnStarted()
    {
        if (playerTrigger == null) playerTrigger = Scenes.First<PlayerTrigger>();
        playerTrigger?.OnPlayerTriggerEnter += PlayerInPosition;
        Player.PlayerDead += PlayerDied;
        Player._PlayerMoveStartDelay = playersMoveDelay;
    }

    void LevelStart()
    {
        Hub.scenePvpManager = this;
        Player.LastBulletEffectActive = false;
        (Screens.PVPTimerText.Value, Screens.PVPTimerText.Color) = ($"{pvpTimer}", Color.White);
        foreach (var text in Screens.PVPPlayerScoreTexts.Concat(Screens.PVPBotScoreTexts)) text.Value = "0";
        Screens.PVPLeadBar?.Value = .5f;
        CalmDown();
        SetupBot();
    }

    // ---- Time

    void PlayerInPosition() => timerCor ??= Run(StartPVPTimer());

    IEnumerator<Wait> StartPVPTimer()
    {
        var countDown = startCountDownPrefab.Make(parent: Screens.UnderLoadingScreenPoint);
        Hub.AddToDestroyOnSceneLoad(countDown.Object);
        for (var left = gameStartDelay; left > 0; left--)
        {
            Tell(countDown, $"{left}");
            yield return 1;
        }
        Tell(countDown, "GO!");
        countDown.Object.ScaleTo(Vector3.Zero, .2f).After(1).With(Ease.BackIn).Then(() => countDown.Object.Destroy());
        StartPVP();

        for (var left = pvpTimer; left > 0;)
        {
            yield return 1;
            Screens.PVPTimerText.Value = $"{--left}";
            CheckIncreaseBotScore(left);
            if (left <= LastSeconds) Beat((int)left);
            timerEndingSounds.ElementAtOrDefault((int)left)?.Play(Object);
        }
        pvpTimeOverPrefab?.Make(parent: Screens.UnderLoadingScreenPoint).Destroy(gameEndDelay);
        EndPVP(playerScore.CompareTo(botScore) switch { > 0 => PVPEndState.Win, < 0 => PVPEndState.Lose, _ => PVPEndState.Draw });
    }

    void Tell(CountDownView countDown, string text)
    {
        countDown.Number.Object.Active = false;
        countDown.Number.Object.Active = true;
        countDown.Number.Value = text;
        startCountdownSound?.Play(Object);
    }

    void StartPVP()
    {
        gameActive = true;
        scored = Time.Now;
        if (easy) Player.shield += EasyShield;
        PVPStartEvent.Raise();
        if (useTargetDummy) SetUpTargetDummies();
        else SetUpEnemySpawnGroup(initialSpawnAmount);
    }

    // ---- Points

    public void IncreasePlayerScore()
    {
        if (!gameActive) return;
        playerScore++;
        scored = Time.Now;
        ShowScores(Screens.PVPPlayerScoreTexts, playerScore);
        AnswerPlayerScore();
    }

    /// <summary>Only a match that was won counts.</summary>
    public void AssignNewScoreToWinner()
    {
        var best = playerScore > Preferences.GetInt(BestScoreKey);
        Hub.PvpController.newPersonalBestGO.Active = best;
        if (best) Preferences.SetInt(BestScoreKey, playerScore);
        Hub.PvpController.AddPlayerPoints(playerScore);
    }

    // ---- The end

    /// <summary>The match tells the loss itself, when it is over.</summary>
    void PlayerDied()
    {
        if (Hub.IsLevelCompleted) return;
        Hub.Lose();
        timerCor?.Stop();
        EndPVP(PVPEndState.Lose, "You Died");
    }

    /// <summary>For developers.</summary>
    public void DEBUG_WinPVP()
    {
        if (!App.Development || !gameActive) return;
        timerCor?.Stop();
        EndPVP(PVPEndState.Win);
    }

    void EndPVP(PVPEndState state, string loss = "You Lost")
    {
        gameActive = false;
        pvpEndState = state;
        CalmDown();
        TellOutcome();
        LayDummiesDown();
        HoldFire();
        Player.ZoomOutForced();
        ending ??= Run(EndPVPEnum(loss));
    }

    IEnumerator<Wait> EndPVPEnum(string loss)
    {
        yield return gameEndDelay;
        PVPEndEvent.Raise();
        if (pvpEndState == PVPEndState.Win) Hub.PVPLevelCompleted();
        else Hub.PVPLevelFailed(pvpEndState == PVPEndState.Draw ? "Draw" : loss);
    }
}

public sealed class CountDownView : Component
{
    /// <summary>Comes in anew each time.</summary>
    public Text Number;
}
