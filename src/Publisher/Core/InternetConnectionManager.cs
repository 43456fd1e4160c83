namespace QuillmoorGames;

/// <summary>Knows whether there is a network, and tells when that changes.</summary>
public sealed class InternetConnectionManager : SingletonBehaviour<InternetConnectionManager>
{
    sealed class State { public Reachability? Known; }

    const double Pace = 2;                              // real seconds between two looks

    static readonly PerRun<State> state = new(() => new());

    public static EventList<Reachability> NetworkReachabilityChanged = new();

    public static Reachability NetworkReachability => state.Value.Known ??= App.FindReachability();

    [StartUp(Phase.BeforeFirstScene)]
    static void Inject() => _ = Instance;

    protected override void OnCreated() => Run(Poll());

    IEnumerator<Wait> Poll()
    {
        for (; ; )
        {
            Set(App.FindReachability());
            yield return Wait.RealSeconds(Pace);
        }
    }

    void Set(Reachability now)
    {
        if (state.Value.Known == now) return;
        state.Value.Known = now;
        NetworkReachabilityChanged.Raise(now);
        this.Debug($"Internet Reachability changed to: {now}");
    }
}
