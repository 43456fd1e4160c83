namespace Brindle.Game;

// How he wins a level by fighting. Groups, missions and content end it by themselves when their time has come.
public sealed partial class PlayerManager
{
    bool allBeaten;
    Routine? completing;

    /// <summary>There is something to do after the last enemy.</summary>
    bool LevelGoesOn => CurrentPlayerTrigger is { MissionCheck: true };

    /// <summary>The fight is decided, and one only watches how it ends.</summary>
    public bool HasWon => allBeaten || isLastBulletFired;

    /// <summary>Wins the level if nobody is left to beat. Whoever falls or gets away asks, and each place that waits for nobody any more. Matches have an end of their own.</summary>
    public void CheckCompletion(float delay = .5f)
    {
        if (Roster.Left == 0 && !LevelGoesOn && !isLastBulletFired && Hub.currentChapterType != ChapterTypeNames.PVP) CompleteSoon(delay);
    }

    void CompleteSoon(float delay = .5f)
    {
        allBeaten = true;
        Hub.TimerPause();
        completing?.Stop();                             // the last reason counts: a vehicle goes down more slowly than its riders
        completing = Run(ForceLevelComplete(delay));
    }

    /// <summary>Wins the level whoever is left, once one has seen by what.</summary>
    public IEnumerator<Wait> ForceLevelComplete(float delay)
    {
        var over = Time.Now + delay;
        yield return Wait.Until(() => HasSeenIt || Time.Now >= over && !HasSomethingToSee);
        LevelCompleted();
    }

    public void LevelCompleted() => Hub.LevelCompleted();
}
