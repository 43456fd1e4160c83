namespace Brindle.Game;

/// <summary>Tells the league what the player has reached in matches, and pays its rewards.</summary>
public sealed class LeagueBridge : Component
{
    /// <summary>Kills, head shots and points of all matches so far.</summary>
    public EventList<int, int, int> SendPlayerDataToLeague;

    public void SendPlayerDataForleague(int kill, int headShot, int XP) => SendPlayerDataToLeague.Raise(kill, headShot, XP);

    /// <summary>They are paid in coins, whatever they are called.</summary>
    public void GetPrice(string price, int Value, Vector3 position)
    {
        Log.Say($"Price: {price} Value: {Value}");
        GManager.instance._moneyController.CoinSpawnAnimation(Value, position);
    }
}
