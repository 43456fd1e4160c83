namespace Brindle.Toolkit;

/// <summary>Throws things from one pile to another, one after the other, while somebody stands in its zone.</summary>
public sealed class StockerTransfer : Component
{
    public Stocker? _CurrentStocker, _TargetStocker;

    /// <summary>Looks for that pile on whoever enters.</summary>
    public bool AutoCurrentStockerFinder, AutoTargetStockerFinder;

    /// <summary>Looks for it on the player, once the scene is there.</summary>
    public bool CurrentStockerIsPlayer, TargetStockerIsPlayer;

    /// <summary>What it is called there. Both have the same name unless the first one has its own.</summary>
    public string TargetStockerId = "";
    public string? CurrentStockerId;

    /// <summary>What is seen in the air.</summary>
    public Template TransferThisObject;
    public float ParabolaHeight = 2;

    /// <summary>Seconds until the first throw, and then from one to the next; and in the air.</summary>
    public float InvokeStartTime;
    public BWKFloatVariables InvokeRepeatTime, LerpSpeed;
    public EventList OneTransfer;

    /// <summary>Nothing is left, there is no room, or one is in the air.</summary>
    public EventList NoStockMore;

    SceneObject? item, from, to;
    Stocker? receiver;

    /// <summary>One thing at a time is in the air.</summary>
    public bool LerpingNow => receiver != null;

    protected override void OnStarted()
    {
        if (Scenes.Tagged("Player").FirstOrDefault() is { } player) Find(player, CurrentStockerIsPlayer, TargetStockerIsPlayer);
    }

    void Find(SceneObject owner, bool current, bool target)
    {
        var all = owner.GetAllBelow<Stocker>();
        if (current) _CurrentStocker = all.FindLast(stocker => stocker.StockerId == (CurrentStockerId ?? TargetStockerId)) ?? _CurrentStocker;
        if (target) _TargetStocker = all.FindLast(stocker => stocker.StockerId == TargetStockerId) ?? _TargetStocker;
    }

    public void PlayerEnter(SceneObject entering)
    {
        PlayerExit();
        Call(TransferStart, InvokeStartTime, every: InvokeRepeatTime.Value);
        Find(entering, AutoCurrentStockerFinder, AutoTargetStockerFinder);
    }

    public void PlayerExit() => Cancel(TransferStart);

    /// <summary>For all that share that time, from the next one who enters on.</summary>
    public void SetInvokeRepeatTime(float value) => InvokeRepeatTime.Value = value;

    public void TransferStart() => NewOneObjectTransfer();

    public void NewOneObjectTransfer()
    {
        if (LerpingNow || _CurrentStocker is not { Running: true, StockerActive: true, _CurrentStockNumber: > 0 } || _TargetStocker is not { Running: true, HasRoom: true })
        {
            NoStockMore.Raise();
            return;
        }
        _CurrentStocker.RemoveObject();
        (from, to, receiver) = (_CurrentStocker.LastRemovePos, _TargetStocker.LastAddedPos, _TargetStocker);
        receiver.Coming++;
        item?.Destroy();                                // its pile may have gone while it was in the air
        item = TransferThisObject.Make(from.Position, from.Rotation);
        receiver.Tween(() => 0f, Move, 1, LerpSpeed.Value).Then(TransferCompleted);
    }

    void Move(float t)
    {
        item!.Position = BWK_Math.Parabola(from!.Position, to!.Position, ParabolaHeight, t);
        item.Rotation = Quaternion.Slerp(from.Rotation, to.Rotation, t);
    }

    void TransferCompleted()
    {
        var stocker = receiver!;
        receiver = null;
        item!.Destroy();
        stocker.Coming--;
        stocker.AddedNewObject();
        OneTransfer.Raise();
    }
}
