/*
 * Puts the state of the match on the screen without changing it. ShowScores follows each point of
 * either side, and Beat runs once a second near the end; both refresh the lead through ShowLead.
 * CalmDown resets sizes and hides the signs, at the start of a level and at the end of the match.
 * TellOutcome has to come after it, because it shows the same sign again.
 */
using System.Globalization;
namespace Brindle.Game;

// What is seen of the race: scores that jump, the opponent's points by name, and last seconds that beat.
public sealed partial class PVPManager
{
    const int LastSeconds = 10, Hurry = 5;
    const float Grown = .2f;                            // how much larger all is at the end
    static readonly Color hurry = Color.Parse("#ff5c4a"), ahead = Color.Parse("#5fe0c0");

    void ShowScores(List<Text> texts, int score)
    {
        foreach (var text in texts)
        {
            text.Value = $"{score}";
            text.Object.ScaleTo(Vector3.One, .25f).From(Vector3.One * 1.5f);
        }
        // The player's share: 3 to 1 gives .75. A point has just been counted, so the sum isn't
        // zero.
        Screens.PVPLeadBar?.SlideTo(playerScore / (float)(playerScore + botScore), .3f);
        ShowLead();
    }

    /// <summary>Counts a score up.</summary>
    public void ScoreAnims(Text text, int currentScore, int scoreToAdd) => text.CountTo(currentScore + scoreToAdd, .5f).From(currentScore).With(Ease.Linear);

    /// <summary>Such as "Ruka +2".</summary>
    void ShowBotPoints(int points)
    {
        if (Screens.PVPBotPoints is not { } sign) return;
        sign.Text.Value = string.Create(CultureInfo.InvariantCulture, $"{Hub.PvpController.OpponentName} +{points}");
        sign.Object.Active = false;                     // it comes in anew
        sign.Object.Active = true;
        // Otherwise the timer of an earlier point would hide this one too soon.
        Cancel(HideBotPoints);
        Call(HideBotPoints, 1.2f);
    }

    void HideBotPoints() => Screens.PVPBotPoints?.Object.Active = false;

    // ---- The last seconds

    void Beat(int left)
    {
        // Grows evenly: 1 with ten seconds left, 1.1 with five, 1.2 at zero.
        var size = 1 + Grown * (LastSeconds - left) / LastSeconds;
        Screens.PVPScoreAndTimerInGameUIRoot.ScaleTo(Vector3.One * size, .4f).From(Vector3.One * (size + .08f));
        if (left <= Hurry) Screens.PVPTimerText.Color = hurry;
        Screens.PVPTimerText.Object.ScaleTo(Vector3.One * 1.25f, .4f).From(Vector3.One * 1.8f);
        Screens.PVPLead?.Object.Active = true;
        ShowLead();
    }

    void ShowLead()
    {
        // Until Beat has switched the sign on, points scored earlier in the match leave it alone.
        if (Screens.PVPLead is not { Object.Active: true, Text: { } text }) return;
        var lead = playerScore - botScore;
        (text.Value, text.Color) = lead switch
        {
            > 0 => ($"{lead} ahead", ahead),
            < 0 => ($"{-lead} behind", hurry),
            _ => ("Level", Color.White),
        };
    }

    void CalmDown()
    {
        // The timer's colour isn't reset here; LevelStart makes it white again.
        Screens.PVPScoreAndTimerInGameUIRoot.LocalScale = Screens.PVPTimerText.Object.LocalScale = Vector3.One;
        Screens.PVPLead?.Object.Active = false;
        HideBotPoints();
    }

    /// <summary>In place of who leads, until the match's page comes.</summary>
    void TellOutcome()
    {
        if (Screens.PVPLead is not { } sign) return;
        sign.Object.Active = true;
        (sign.Text.Value, sign.Text.Color) = pvpEndState switch
        {
            PVPEndState.Win => ("You win!", ahead),
            PVPEndState.Lose => ("You lose", hurry),
            _ => ("A draw", Color.White),
        };
    }
}
