namespace Brindle.Game;

// The opponent. Whether he is to win is decided before the match; what he scores follows from that and from the player's points.
public sealed partial class PVPManager
{
    const string EasyWinsKey = "PVPPlayerFakeWinCount";
    const float EasyShield = 50;                        // percent that hits hurt less in the first matches
    const float EasyPace = .4f;                         // of his usual one, when he overtakes somebody there
    const float Patience = 8;                           // seconds without a point of the player

    /// <summary>He lets new players win so often: one hit shows how it is done, and then he stays a point behind.</summary>
    public int letPlayerWinForFirstXGames = 2;

    /// <summary>In percent, afterwards.</summary>
    public float botWinChance = 20;

    /// <summary>So far ahead he takes his time, and the match stays open.</summary>
    public int botLargestLead = 3;
    public SceneObject botSpawnPoint, botCoverPoint;

    /// <summary>Dressed like the one who was found.</summary>
    public Template botPrefab;

    SceneObject spawendBot;
    Animator botAnimator;
    bool botWinResult, easy;
    int botFirstpointsUntil;                            // seconds in which he always scores
    double scored;                                      // when the player had his last point

    /// <summary>He loses only to somebody who goes on: whoever rests on his lead is overtaken.</summary>
    bool WantsToWin => botWinResult || Time.Now > scored + Patience;

    void SetupBot()
    {
        DecideBotResult();
        spawendBot = botPrefab.Make(parent: botSpawnPoint);
        botAnimator = spawendBot.GetBelow<Animator>()!;
        Hub.PvpController.DressOpponent(spawendBot);
        Run(BotMoveDelay());
    }

    void DecideBotResult()
    {
        botWinResult = Chance.Of(botWinChance / 100);
        botFirstpointsUntil = Chance.Source.Next(3, 6);
        var easyWins = Preferences.GetInt(EasyWinsKey);
        easy = easyWins < letPlayerWinForFirstXGames;
        if (!easy) return;
        botWinResult = false;
        botFirstpointsUntil = 1;
        Preferences.SetInt(EasyWinsKey, easyWins + 1);
    }

    IEnumerator<Wait> BotMoveDelay()
    {
        var agent = spawendBot.Get<PathAgent>()!;
        agent.Stopped = true;
        yield return Wait.RealSeconds(playersMoveDelay + .4f);
        botAnimator.Trigger("ExitIdleStartPose");
        agent.Stopped = false;
        agent.Destination = botCoverPoint.Position;
        yield return Wait.Until(() => agent.Arrived);
        yield return spawendBot.TurnTo(botCoverPoint.Rotation, .3f);
        botAnimator.Set("CoverLRight", true);
    }

    // ---- His points

    /// <summary>Once a second.</summary>
    void CheckIncreaseBotScore(float remaining)
    {
        var delay = Chance.Between(.8f, 1.9f);
        if (WantsToWin && botScore < playerScore + botLargestLead) IncreaseBotScore((playerScore < botScore ? .5f : .8f) * (easy ? EasyPace : 1), delay);
        else if (!WantsToWin && botScore < playerScore - 1) IncreaseBotScore(.5f, delay);
        if (remaining >= pvpTimer - botFirstpointsUntil) ForceIncreaseBotScore(delay);
    }

    void AnswerPlayerScore()
    {
        var delay = Chance.Between(.1f, .5f);
        if (botWinResult && playerScore >= botScore) IncreaseBotScore(1, delay);
        else if (!botWinResult && botScore < playerScore - 1) IncreaseBotScore(.3f, delay);
    }

    void IncreaseBotScore(float chance, float delay)
    {
        if (Chance.Of(chance)) Run(ScoreLater(delay, always: WantsToWin));
    }

    /// <summary>A point for him, whatever was decided.</summary>
    public void ForceIncreaseBotScore(float delay) => Run(ScoreLater(delay, always: true));
}
