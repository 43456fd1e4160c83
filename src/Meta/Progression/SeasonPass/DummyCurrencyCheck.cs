namespace Brindle.Meta;

/// <summary>Answers in the game's place whether a season's prices can be paid, in scenes that try out its page. It never gets poorer.</summary>
public sealed class DummyCurrencyCheck : Component
{
    /// <summary>What the player has: only names and amounts count.</summary>
    public List<CurrencyAndType> currencies = [];

    /// <summary>Seconds until it answers.</summary>
    public float delay;

    /// <summary>Whether it is enough, the currency, and how much there is.</summary>
    public EventList<bool, string, int> OnCurrencyCheckResult;

    public void CheckCurrency(string name, int amount) => Run(Answer(name, amount));

    IEnumerator<Wait> Answer(string name, int amount)
    {
        yield return delay;
        foreach (var currency in currencies.FindAll(currency => currency.currencyName == name))
        {
            var enough = currency.currencyAmount >= amount;
            Log.Say(enough ? "Currency check passed!" : "Currency check failed!");
            OnCurrencyCheckResult.Raise(enough, name, currency.currencyAmount);
        }
    }
}
