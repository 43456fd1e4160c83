namespace Brindle.Toolkit;

/// <summary>
/// Removes its object a while after it was switched on. An effect from the pool gives itself back this way each time.
/// </summary>
public sealed class BWK_DestroySelf : Component
{
    public float DestroyTime;

    /// <summary>Destroys the object; otherwise it is only switched off.</summary>
    public bool DestroyTotaly;
    public EventList BeforeDestroyed, Destroyed;

    bool cancelled;
    Routine? waiting;

    protected override void OnEnabled() => waiting = Run(Waiting());
    protected override void OnDisabled() => waiting?.Stop();

    IEnumerator<Wait> Waiting()
    {
        yield return DestroyTime;
        if (!cancelled) DestroyNow();
    }

    /// <summary>From now on it stays, until <see cref="DestroyStart"/>.</summary>
    public void CancelDestroy() => cancelled = true;

    /// <summary>The time begins anew.</summary>
    public void DestroyStart()
    {
        cancelled = false;
        if (Running) Run(Waiting());
    }

    /// <summary>Removes the object, not this component.</summary>
    public new void DestroyNow()
    {
        var totally = DestroyTotaly;
        BeforeDestroyed.Raise();
        if (totally) Object.Destroy();
        else Object.Active = false;
        Destroyed.Raise();
    }
}
