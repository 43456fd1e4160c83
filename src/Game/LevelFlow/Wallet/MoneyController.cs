namespace Brindle.Game;

/// <summary>The wallet: four currencies and what the player has done in the league.</summary>
public sealed partial class MoneyController : Component
{
    public BWKIntVariables Money, Star, Gold, Ticket;
    public BWKIntVariables PVPLeagueXP, PVPLeagueKills, PVPLeagueHeadShots;

    /// <summary>Written when a level is won: the rating of its time.</summary>
    public int EarnedStarFromLevelTime { get; set; }

    /// <summary>A counter is still running.</summary>
    public bool ScoreUpdating { get; private set; }

    public void LoadScore() { }
    public void SaveScore() { }
    public void ScoreUpdateInStart() { }
    public void ScoreUpdateText() { }

    public void IncreaseCoin(int amount) { }
    public void IncreaseStar(int amount) { }

    /// <summary>Gold bars.</summary>
    public void IncreaseDiamond(int amount) { }
    public void IncreaseTicket(int amount) { }
    public void IncreasePVPLeagueXP(int amount) { }
    public void IncreasePVPLeagueKills(int amount) { }
    public void IncreasePVPLeagueHeadShots(int amount) { }

    // ---- Icons that fly into the wallet, which is paid when the first arrives
    public void CoinSpawnAnimation(int value, Vector3 spawnPoint, Action? lastParticleAction = null) { }
    public void StarSpawnAnimation(int value, Vector3 spawnPoint, Action? lastParticleAction = null) { }
    public void GoldBarSpawnAnimation(int value, Vector3 spawnPoint, Action? lastParticleAction = null) { }

    /// <summary>-1 spends one.</summary>
    public void TicketSpawnAnimation(int value, Vector3 spawnPoint, SceneObject? target = null, EventList? onComplete = null) { }
}
