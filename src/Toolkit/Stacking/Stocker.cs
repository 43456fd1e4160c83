namespace Brindle.Toolkit;

/// <summary>A pile that has room for some things, such as a shelf or somebody's back.</summary>
public sealed class Stocker : Component
{
    /// <summary>What <see cref="StockerTransfer"/> knows it by.</summary>
    public string StockerId = "";
    public int _StartStockNumber;

    /// <summary>Whether things can be thrown to it and from it.</summary>
    public bool StockerActive = true;

    /// <summary>Seconds until a new thing is seen in it.</summary>
    public float DelayActivated;
    public BWKIntVariables _MaxStockLimit;

    /// <summary>The things themselves, in the order in which they come. What is beyond them isn't seen.</summary>
    public SceneObject[] StockObjects = [];
    public Text? CurrentText, LimitText;

    /// <summary>Raised with how many there are now.</summary>
    public BWKEventFloat AddedEvent, RemovedEvent;
    public EventList ReachMaximum, ReachMinumum;

    public int _CurrentStockNumber { get; private set; }

    /// <summary>On their way here.</summary>
    internal int Coming;

    internal bool HasRoom => StockerActive && _CurrentStockNumber + Coming < _MaxStockLimit.Value;
    internal SceneObject Place(int index) => StockObjects.Length == 0 ? Object : StockObjects[Math.Min(index, StockObjects.Length - 1)];

    protected override void OnCreated()
    {
        _CurrentStockNumber = Math.Min(_StartStockNumber, _MaxStockLimit.Value);
        UpdateText();
    }

    public void AddedNewObject()
    {
        if (_CurrentStockNumber >= _MaxStockLimit.Value) return;
        _CurrentStockNumber++;
        UpdateNumbers();
        if (DelayActivated > 0 && Running) Call(StockVisibilityFix, DelayActivated);
        else StockVisibilityFix();
        AddedEvent.Raise(_CurrentStockNumber);
        if (_CurrentStockNumber == _MaxStockLimit.Value) ReachMaximum.Raise();
    }

    public void RemoveObject()
    {
        if (_CurrentStockNumber == 0) return;
        _CurrentStockNumber--;
        UpdateText();
        RemovedEvent.Raise(_CurrentStockNumber);
        if (_CurrentStockNumber == 0) ReachMinumum.Raise();
    }

    public void RemoveFromStock(int count)
    {
        for (var i = 0; i < count; i++) RemoveObject();
    }

    public void RemoveAllStockAndReset() => RemoveFromStock(_CurrentStockNumber);

    /// <summary>Also for when its limit has changed.</summary>
    public void UpdateText()
    {
        StockVisibilityFix();
        UpdateNumbers();
    }

    public void StockVisibilityFix()
    {
        foreach (var (i, item) in StockObjects.Index()) item.Active = i < _CurrentStockNumber;
    }

    void UpdateNumbers()
    {
        CurrentText?.Value = $"{_CurrentStockNumber}";
        LimitText?.Value = $"{_MaxStockLimit.Value}";
    }
}
