namespace Brindle.Toolkit;

/// <summary>Throws things from one pile to another, one after the other, while somebody stands in its zone.</summary>
public sealed class StockerTransfer : Component
{
    public Stocker? _CurrentStocker, _TargetStocker;

    /// <summary>With a name, that pile is looked for on whoever enters.</summary>
    public string CurrentStockerId = "", TargetStockerId = "";

    /// <summary>That pile is looked for on the player, once the scene is there.</summary>
    public bool CurrentStockerIsPlayer, TargetStockerIsPlayer;

    /// <summary>What is seen in the air.</summary>
    public Template TransferThisObject;
    public float ParabolaHeight = 2;

    /// <summary>Seconds until the first throw, and then from one to the next; and in the air.</summary>
    public float InvokeStartTime;
    public BWKFloatVariables InvokeRepeatTime, LerpSpeed;
    public EventList OneTransfer;

    /// <summary>Nothing is left, or there is no room.</summary>
    public EventList NoStockMore;

    Routine? throwing;
    bool flying;                                        // one thing at a time

    protected override void OnStarted()
    {
        var player = Scenes.Tagged("Player").FirstOrDefault();
        if (player == null) return;
        if (CurrentStockerIsPlayer) _CurrentStocker = Find(player, CurrentStockerId);
        if (TargetStockerIsPlayer) _TargetStocker = Find(player, TargetStockerId);
    }

    /// <summary>From the next throw on.</summary>
    public void SetInvokeRepeatTime(float value) => InvokeRepeatTime.Value = value;

    public void PlayerEnter(SceneObject entering)
    {
        _CurrentStocker = Find(entering, CurrentStockerId) ?? _CurrentStocker;
        _TargetStocker = Find(entering, TargetStockerId) ?? _TargetStocker;
        PlayerExit();
        throwing = Run(Throw());
    }

    public void PlayerExit() => throwing?.Stop();

    static Stocker? Find(SceneObject entering, string name) => name == "" ? null : entering.GetAllBelow<Stocker>().Find(stocker => stocker.StockerId == name);

    IEnumerator<Wait> Throw()
    {
        yield return InvokeStartTime;
        while (true)
        {
            NewOneObjectTransfer();
            yield return InvokeRepeatTime.Value;
        }
    }

    public void NewOneObjectTransfer()
    {
        if (flying || _CurrentStocker is not { Running: true, StockerActive: true, _CurrentStockNumber: > 0 } source || _TargetStocker is not { Running: true, HasRoom: true } target)
        {
            NoStockMore.Raise();
            return;
        }
        flying = true;
        source.RemoveObject();
        var (from, to) = (source.Place(source._CurrentStockNumber), target.Place(target._CurrentStockNumber + target.Coming++));
        var item = TransferThisObject.Make(from.Position, from.Rotation);
        target.Tween(() => 0f, t =>
        {
            item.Position = BWK_Math.Parabola(from.Position, to.Position, ParabolaHeight, t);
            item.Rotation = Quaternion.Slerp(from.Rotation, to.Rotation, t);
        }, 1, LerpSpeed.Value).With(Ease.Linear).Then(() =>
        {
            flying = false;
            target.Coming--;
            item.Destroy();
            target.AddedNewObject();
            OneTransfer.Raise();
        });
    }
}
