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

    /// <summary>One that isn't on its way to another button already.</summary>
    public bool HasTicketToSpend => Ticket.Value > TicketsBeingSpent;
    public bool IsSpendingTicket => TicketsBeingSpent > 0;

    int TicketsBeingSpent => onTheWay.Count(flight => flight is { Currency: Tickets, Amount: < 0 });

    public void CoinSpawnAnimation(int value, Vector3 spawnPoint, Action? lastParticleAction = null)
    {
        var flight = Make(CoinParticlePrefab, spawnPoint, CoinTargetPoint);
        flight.OnLast += () => lastParticleAction?.Invoke();
        Fly(flight, Coins, value);
        CoinTransferSound?.Play(Object);
    }

    public void StarSpawnAnimation(int value, Vector3 spawnPoint, Action? lastParticleAction = null)
    {
        var flight = Make(StarParticlePrefab, spawnPoint, StarTargetPoint);
        flight.OnLast += () => lastParticleAction?.Invoke();
        Fly(flight, Stars, value);
    }

    public void GoldBarSpawnAnimation(int value, Vector3 spawnPoint, Action? lastParticleAction = null)
    {
        var flight = Make(GoldBarParticlePrefab, spawnPoint, DiamondTargetPoint);
        if (value < 6) flight.Count = value;
        flight.OnLast += () => lastParticleAction?.Invoke();
        Fly(flight, Bars, value);
        GoldTransferSound?.Play(Object);
    }

    /// <summary>-1 spends one. The list is raised when it has arrived.</summary>
    public void TicketSpawnAnimation(int value, Vector3 spawnPoint, SceneObject? target = null, EventList? onComplete = null)
    {
        ShowTickets();
        var flight = Make(TicketParticlePrefab, spawnPoint, target ?? TicketTargetPoint);
        if (value <= 5) flight.Count = Math.Abs(value);
        Fly(flight, Tickets, value);
        flight.OnFirst += () => onComplete?.Raise();
        TicketTransferSound?.Play(Object);
    }

    static Flight Make(Template<Flight> template, Vector3 from, SceneObject to) => template.Between(from, to, parent: Screens.UnderLoadingScreenPoint);

    void Fly(Flight flight, int currency, int amount)
    {
        if (amount > 0) Add(Currencies[currency], amount);
        onTheWay.Add((currency, amount));
        CoverWhilePaying();
        flight.OnFirst += () =>
        {
            onTheWay.Remove((currency, amount));
            CoverWhilePaying();
            if (amount < 0) Add(Currencies[currency], amount);
            Count(currency);
        };
        flight.Play();
    }

    void CoverWhilePaying() => PaymentCover?.Active = IsSpendingTicket;
}
