namespace Brindle.Game;

/// <summary>
/// The wallet: four currencies and what the player has done in the league. Every change is saved at once; what the screen shows
/// follows.
/// </summary>
public sealed partial class MoneyController : Component
{
    const int Coins = 0, Stars = 1, Bars = 2, Tickets = 3;

    public BWKIntVariables Money, Star, Gold, Ticket;
    public BWKIntVariables PVPLeagueXP, PVPLeagueKills, PVPLeagueHeadShots;

    /// <summary>Written when a level is won: the rating of its time.</summary>
    public int EarnedStarFromLevelTime { get; set; }

    /// <summary>A counter is still running.</summary>
    public bool ScoreUpdating => counting.Any(count => count is { Done: false });

    const float InView = 2;                             // seconds

    readonly Tween?[] counting = new Tween?[4];
    readonly int[] shown = new int[4];
    int kept;                                           // stands for all amounts as they were saved last

    static UIManager Screens => GManager.instance._uiManager;

    BWKIntVariables[] Currencies => [Money, Star, Gold, Ticket];
    static Text[] Counters => [Screens.CoinText, Screens.StarText, Screens.DiamondText, Screens.TicketText];

    IEnumerable<(string Key, BWKIntVariables Amount)> Saved =>
    [
        ("G42352341312343", Money), ("S42352341312343", Star), ("D42352341312343", Gold), ("T4654523812343", Ticket),
        ("PVPLeagueXP", PVPLeagueXP), ("PVPLeagueKills", PVPLeagueKills), ("PVPLeagueHeadShots", PVPLeagueHeadShots),
    ];

    protected override void OnCreated() => LoadScore();

    public void LoadScore()
    {
        foreach (var (key, amount) in Saved) amount.Value = Math.Max(Preferences.GetInt(key), 0);
        kept = Amounts();
        Log.Say($"Loaded: {string.Join(", ", Saved.Select(saved => $"{saved.Amount} {saved.Amount.Value}"))}");
    }

    public void SaveScore()
    {
        foreach (var (key, amount) in Saved) Preferences.SetInt(key, amount.Value);
        kept = Amounts();
    }

    int Amounts() => HashCode.Combine(Money.Value, Star.Value, Gold.Value, Ticket.Value, PVPLeagueXP.Value, PVPLeagueKills.Value, PVPLeagueHeadShots.Value);

    /// <summary>Levels may pay straight into the amounts, which tell nobody.</summary>
    protected override void OnFrame()
    {
        if (Amounts() == kept) return;
        SaveScore();
        for (var currency = 0; currency < shown.Length; currency++)
            if (shown[currency] != Currencies[currency].Value) Count(currency);          // tickets are only seen in a fight when there is news of them
    }

    public void ScoreUpdateInStart() => ScoreUpdateText();

    public void ScoreUpdateText()
    {
        for (var currency = 0; currency < shown.Length; currency++) Show(currency, Currencies[currency].Value);
    }

    // ---- Changes. A wallet is never below 0, and never too full for its number.

    public void IncreaseCoin(int amount) => Change(Coins, amount);
    public void IncreaseStar(int amount) => Change(Stars, amount);

    /// <summary>Gold bars.</summary>
    public void IncreaseDiamond(int amount) => Change(Bars, amount);
    public void IncreaseTicket(int amount) => Change(Tickets, amount);

    void Change(int currency, int amount)
    {
        Add(Currencies[currency], amount);
        Count(currency);
    }

    /// <summary>The counter follows the wallet, but for what is still on its way there.</summary>
    void Count(int currency)
    {
        var goal = Currencies[currency].Value - onTheWay.Where(flight => flight.Currency == currency && flight.Amount > 0).Sum(flight => flight.Amount);
        counting[currency]?.Kill();
        var count = Tween(() => shown[currency], value => Show(currency, value), Math.Max(goal, 0), .5f);
        counting[currency] = count;
        if (currency != Tickets) return;
        ShowTickets();
        count.Then(() => Call(ClearView, InView));
    }

    /// <summary>In a fight something else stands where the tickets are.</summary>
    static void ClearView()
    {
        if (GManager.instance.InFight) Screens.TicketGroupRoot.Active = false;
    }

    void Show(int currency, int value)
    {
        shown[currency] = value;
        ScoreUpdateText2(currency);
    }

    /// <summary>Writes one counter anew: 0 coins, 1 stars, 2 gold bars, 3 tickets.</summary>
    public void ScoreUpdateText2(int currencyIndex)
    {
        if (currencyIndex >= 0 && currencyIndex < shown.Length) Counters[currencyIndex].Value = $"{shown[currencyIndex]}";
    }

    void Add(BWKIntVariables to, int amount)
    {
        to.Value = (int)Math.Clamp((long)to.Value + amount, 0, int.MaxValue);
        if (amount != 0) Log.Say($"{to} {amount:+0;-0}: {to.Value}");
        SaveScore();
        Preferences.Flush();
    }

    static void ShowTickets() => Screens.TicketGroupRoot.Active = GManager.instance.HasTicketsToShow;

    public void IncreasePVPLeagueXP(int amount) => Add(PVPLeagueXP, amount);
    public void IncreasePVPLeagueKills(int amount) => Add(PVPLeagueKills, amount);
    public void IncreasePVPLeagueHeadShots(int amount) => Add(PVPLeagueHeadShots, amount);
}
