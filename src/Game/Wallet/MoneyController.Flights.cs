namespace Brindle.Game;

// Icons that fly into the wallet. They only show what is paid already; what is spent, though, is gone when it has bought something.
public sealed partial class MoneyController
{
    public Template<Flight> CoinParticlePrefab, StarParticlePrefab, GoldBarParticlePrefab, TicketParticlePrefab;
    public SceneObject CoinTargetPoint, StarTargetPoint, DiamondTargetPoint, TicketTargetPoint;

    /// <summary>Lies over everything while a ticket flies to what it pays for, so that nothing else is chosen meanwhile.</summary>
    public SceneObject? PaymentCover;
    public SimpleAudioEvent? CoinTransferSound, GoldTransferSound, TicketTransferSound;

    readonly List<(int Currency, int Amount)> onTheWay = [];
    readonly List<Action> waiting = [];

    /// <summary>What is won only sets out afterwards: a chest first shows what is in it.</summary>
    public bool HoldsFlights
    {
        get;
        set
        {
            field = value;
            if (value) return;
            foreach (var setOut in waiting) setOut();
            waiting.Clear();
        }
    }

    /// <summary>One that isn't on its way to another button already.</summary>
    public bool HasTicketToSpend => Ticket.Value > TicketsBeingSpent;
    public bool IsSpendingTicket => TicketsBeingSpent > 0;

    int TicketsBeingSpent => onTheWay.Count(flight => flight is { Currency: Tickets, Amount: < 0 });

    public void CoinSpawnAnimation(int value, Vector3 spawnPoint, Action? lastParticleAction = null) =>
        Fly(Coins, value, CoinTransferSound, () => Make(CoinParticlePrefab, spawnPoint, CoinTargetPoint, lastParticleAction));

    public void StarSpawnAnimation(int value, Vector3 spawnPoint, Action? lastParticleAction = null) =>
        Fly(Stars, value, null, () => Make(StarParticlePrefab, spawnPoint, StarTargetPoint, lastParticleAction));

    public void GoldBarSpawnAnimation(int value, Vector3 spawnPoint, Action? lastParticleAction = null) => Fly(Bars, value, GoldTransferSound, () =>
    {
        var flight = Make(GoldBarParticlePrefab, spawnPoint, DiamondTargetPoint, lastParticleAction);
        if (value < 6) flight.Count = value;
        return flight;
    });

    /// <summary>-1 spends one. The list is raised when it has arrived.</summary>
    public void TicketSpawnAnimation(int value, Vector3 spawnPoint, SceneObject? target = null, EventList? onComplete = null)
    {
        ShowTickets();
        Fly(Tickets, value, TicketTransferSound, () =>
        {
            var flight = Make(TicketParticlePrefab, spawnPoint, target ?? TicketTargetPoint);
            if (value <= 5) flight.Count = Math.Abs(value);
            return flight;
        }, onComplete);
    }

    static Flight Make(Template<Flight> template, Vector3 from, SceneObject to, Action? onLast = null)
    {
        var flight = template.Between(from, to, parent: Screens.UnderLoadingScreenPoint);
        flight.OnLast += () => onLast?.Invoke();
        return flight;
    }

    void Fly(int currency, int amount, SimpleAudioEvent? sound, Func<Flight> make, EventList? onFirst = null)
    {
        if (amount > 0) Add(Currencies[currency], amount);
        onTheWay.Add((currency, amount));
        CoverWhilePaying();
        if (HoldsFlights && amount > 0) waiting.Add(SetOut);
        else SetOut();

        void SetOut()
        {
            var flight = make();
            flight.OnFirst += () =>
            {
                onTheWay.Remove((currency, amount));
                CoverWhilePaying();
                if (amount < 0) Add(Currencies[currency], amount);
                Count(currency);
                onFirst?.Raise();
            };
            flight.Play();
            sound?.Play(Object);
        }
    }

    void CoverWhilePaying() => PaymentCover?.Active = IsSpendingTicket;
}
