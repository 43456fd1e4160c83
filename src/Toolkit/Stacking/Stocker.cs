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
    public StockChecker[] StockObjects = [];

    /// <summary>How many there are, and how many there can be.</summary>
    public Text? CurrentText, CurrentTextGUI, LimitText, LimitTextGUI;

    /// <summary>Raised with how many there are now.</summary>
    public BWKEventFloat AddedEvent, RemovedEvent;
    public EventList ReachMaximum, ReachMinumum;

    public int _CurrentStockNumber { get; private set; }

    /// <summary>What came last.</summary>
    public SceneObject? CurrentObjectTransferNow { get; private set; }

    /// <summary>Where the last one was taken from, and where the next one will stand.</summary>
    public SceneObject LastRemovePos => Place(_CurrentStockNumber);
    public SceneObject LastAddedPos => Place(_CurrentStockNumber + Coming);

    /// <summary>On their way here.</summary>
    internal int Coming;

    internal bool HasRoom => StockerActive && _CurrentStockNumber + Coming < _MaxStockLimit.Value;
    SceneObject Place(int index) => StockObjects.Length == 0 ? Object : StockObjects[Math.Min(index, StockObjects.Length - 1)].Object;

    protected override void OnStarted()
    {
        StockVisibilityFix();
        StartStock(_StartStockNumber);
    }

    public void StartStock(int count)
    {
        for (var i = 0; i < count; i++) AddedNewObject();
        UpdateText();
    }

    public void AddedNewObject()
    {
        if (_CurrentStockNumber >= _MaxStockLimit.Value) return;
        _CurrentStockNumber++;
        Count();
        if (_CurrentStockNumber <= StockObjects.Length) CurrentObjectTransferNow = Place(_CurrentStockNumber - 1);
        if (DelayActivated > 0 && Running) Call(StockVisibilityFix, DelayActivated);
        else StockVisibilityFix();
        AddedEvent.Raise(_CurrentStockNumber);
        if (_CurrentStockNumber == _MaxStockLimit.Value) ReachMaximum.Raise();
    }

    /// <summary>Whoever takes from an empty one is told by <see cref="ReachMinumum"/>.</summary>
    public void RemoveObject()
    {
        if (_CurrentStockNumber > 0)
        {
            _CurrentStockNumber--;
            Count();
            StockVisibilityFix();
            RemovedEvent.Raise(_CurrentStockNumber);
        }
        if (_CurrentStockNumber == 0) ReachMinumum.Raise();
    }

    public void RemoveFromStock(int count)
    {
        for (var i = 0; i < count; i++) RemoveObject();
    }

    public void RemoveAllStockAndReset() => RemoveFromStock(Math.Max(_CurrentStockNumber, 1));

    /// <summary>The newest is seen at once.</summary>
    public void OneTranferCompleted() => StockVisibilityFix();

    public void StockVisibilityFix()
    {
        foreach (var (i, item) in StockObjects.Index()) item.Object.Active = i < _CurrentStockNumber;
    }

    void Count()
    {
        foreach (var (i, item) in StockObjects.Index()) item.StockActive = i < _CurrentStockNumber;
        UpdateText();
    }

    /// <summary>Also for when its limit has changed.</summary>
    public void UpdateText()
    {
        CurrentText?.Value = $"{_CurrentStockNumber}";
        CurrentTextGUI?.Value = $"{_CurrentStockNumber}";
        LimitText?.Value = $"{_MaxStockLimit.Value}";
        LimitTextGUI?.Value = $"{_MaxStockLimit.Value}";
    }
}
