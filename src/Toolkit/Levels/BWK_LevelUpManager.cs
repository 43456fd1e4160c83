namespace Brindle.Toolkit;

/// <summary>
/// Grows one number, such as the strength of a unit, in steps that have a price, and finds its level. It only compares prices
/// with the money: who listens to its events pays.
/// </summary>
public sealed class BWK_LevelUpManager : Component
{
    const float SecondsToPay = .5f;

    /// <summary>The values at which the levels begin, lowest first. Where it serves as a price list: what the step from each level costs.</summary>
    public List<int> LevelUpSystem = [];

    /// <summary>A ready list of 101 levels, where none is written above.</summary>
    public Preset Ready;
    public enum Preset { None, Attack, Health, Defend }
    public static IReadOnlyList<int> Attack { get; } = [.. Enumerable.Range(1, 101).Select(level => 25 * level)];
    public static IReadOnlyList<int> Health { get; } = [100, .. Enumerable.Range(1, 100).Select(level => 500 * level)];
    public static IReadOnlyList<int> Defend { get; } = [.. Enumerable.Range(1, 101).Select(level => 5 * level)];
    public int _CurrentValue;

    /// <summary>Starts with the value at which this level begins.</summary>
    public int SetLevelFromHere;

    /// <summary>Remembers the value under that name.</summary>
    public bool _SaveCurrentXP;
    public string CurrentSaveName = "";

    /// <summary>How much each step adds to the value.</summary>
    public int IncreaseNumber;
    public BWK_LevelUpManager? _PriceOfValue;
    public BWKIntVariables? Money;

    // ---- What takes over the value

    public BWK_Health? _health;
    public BWKIntVariables? NumberValue;
    public List<BWK_Weapon> Weapon = [];

    // ---- What shows it

    /// <summary>How much of the level is done.</summary>
    public Image? Bar;
    public Text[] LevelNames = [];
    public Text? _CurrenValueText, _CurrenValueNextLevelText, _CurrentPriceText;

    public EventList<int> AddedXP, RemoveFromXP, UpdatedLevel;
    public EventList HaveEnoughMoney, NoEnoughMoney, NoEnoughMoneyInStart;

    /// <summary>A step has led to another level.</summary>
    public EventList SuccessForNextLevel;

    public int CurrentLevel { get; private set; }

    int Price => _PriceOfValue?.Begin(CurrentLevel) ?? 0;
    bool CanPay => Money == null || Money.Value >= Price;

    /// <summary>Where a level begins; the last one is followed by itself.</summary>
    int Begin(int level)
    {
        FillFromPreset();                               // a price list may stand behind whoever asks it
        return LevelUpSystem[Math.Clamp(level, 0, LevelUpSystem.Count - 1)];
    }

    void FillFromPreset()
    {
        if (LevelUpSystem.Count == 0) LevelUpSystem = [.. Ready switch { Preset.Attack => Attack, Preset.Health => Health, Preset.Defend => Defend, _ => [] }];
    }

    protected override void OnCreated()
    {
        FillFromPreset();
        LoadCurrentXP();
    }

    public void LoadCurrentXP()
    {
        if (_SaveCurrentXP) _CurrentValue = Preferences.GetInt(CurrentSaveName, _CurrentValue);
    }

    public void SaveCurrentXP()
    {
        if (_SaveCurrentXP) Preferences.SetInt(CurrentSaveName, _CurrentValue);
    }

    /// <summary>The level that a value lies in, and the values between which it lies.</summary>
    public int ReturnLevelFromCurrentValue(int XP) => Math.Max(LevelUpSystem.FindLastIndex(begin => begin <= XP), 0);
    public int ReturnLevelMin(int Level) => Level == 0 ? 0 : Begin(Level);
    public int ReturnLevelMax(int Level) => Begin(Level + 1);

    protected override void OnEnabled()
    {
        if (Money != null && CanPay) HaveEnoughMoney.Raise();
    }

    protected override void OnStarted()
    {
        if (SetLevelFromHere != 0) _CurrentValue = Begin(SetLevelFromHere);
        if (_CurrentValue == 0) _CurrentValue = Begin(0);
        FindLevel();
        Apply();
        if (!CanPay) NoEnoughMoneyInStart.Raise();
    }

    /// <summary>One step, as from an upgrade button.</summary>
    public void IncreaseMore()
    {
        if (!CanPay)
        {
            NoEnoughMoney.Raise();
            return;
        }
        if (Money != null) HaveEnoughMoney.Raise();
        var before = CurrentLevel;
        AddXP(IncreaseNumber);
        Apply();
        if (CurrentLevel > before) SuccessForNextLevel.Raise();
        if (Running) Run(AskAgain());
    }

    /// <summary>Whether there is enough for the next step, once this one is paid.</summary>
    IEnumerator<Wait> AskAgain()
    {
        yield return Wait.RealSeconds(SecondsToPay);
        if (!CanPay) NoEnoughMoney.Raise();
    }

    public void AddXP(int Value) => Change(Value, AddedXP);
    public void RemoveXP(int Value) => Change(-Value, RemoveFromXP);

    void Change(int by, EventList<int> changed)
    {
        _CurrentValue += by;
        FindLevel();
        changed.Raise(_CurrentValue);
        SaveCurrentXP();
    }

    void FindLevel() => CheckCurrentValueAndUpdateLevel(_CurrentValue);

    public void CheckCurrentValueAndUpdateLevel(int Value)
    {
        CurrentLevel = ReturnLevelFromCurrentValue(Value);
        UpdatedLevel.Raise(CurrentLevel);
    }

    void Apply()
    {
        if (_health != null) _health.HealthAi = _health.Max = _CurrentValue;
        if (NumberValue != null) NumberValue.Value = _CurrentValue;
        foreach (var weapon in Weapon) weapon.Attack = _CurrentValue;

        var (low, high) = (ReturnLevelMin(CurrentLevel), ReturnLevelMax(CurrentLevel));
        if (Bar != null) Bar.Fill = high > low ? BWK_Math.Remap(_CurrentValue, low, high, 0, 1) : 1;
        foreach (var text in LevelNames) text.Value = CurrentLevel.ToString();
        if (_CurrenValueText != null) _CurrenValueText.Value = _CurrentValue.ToString();
        if (_CurrenValueNextLevelText != null) _CurrenValueNextLevelText.Value = high.ToString();
        if (_CurrentPriceText != null) _CurrentPriceText.Value = Price.ToString();
    }
}
