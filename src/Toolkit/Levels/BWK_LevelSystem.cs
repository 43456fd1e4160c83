namespace Brindle.Toolkit;

/// <summary>Upgrades that are bought level by level and remembered.</summary>
public sealed class BWK_LevelSystem : Component
{
    public LevelSystemManagerClass[] _LevelSystemManager = [];

    protected override void OnCreated() => LoadLevel();
    protected override void OnEnabled() => UpdateText();

    /// <summary>Money may come while they are shown.</summary>
    protected override void OnFrame()
    {
        foreach (var upgrade in _LevelSystemManager)
            if (upgrade.CanPay != upgrade.Told) upgrade.TellMoney();
    }

    public void LoadLevel()
    {
        foreach (var upgrade in _LevelSystemManager) upgrade.Level.Value = Preferences.GetInt(upgrade.LevelName, upgrade.Level.Value);
    }

    public void SaveLevel()
    {
        foreach (var upgrade in _LevelSystemManager) Preferences.SetInt(upgrade.LevelName, upgrade.Level.Value);
    }

    /// <summary>Buys the next level of an upgrade.</summary>
    public void IncreaseLevel(string LevelName)
    {
        if (Array.Find(_LevelSystemManager, known => known.LevelName == LevelName) is not { } upgrade) return;
        if (!upgrade.CanPay) upgrade.NoMoney.Raise();
        else if (upgrade.Level.Value > upgrade.MaxLevel) upgrade.ReachMaxSize.Raise();
        else
        {
            upgrade.Money.Value -= (int)upgrade.NextPrice;
            upgrade.Level.Value++;
            SaveLevel();
            upgrade.LevelValueUpdateEvent.Raise(upgrade.Level.Value);
            UpdateText();
        }
    }

    /// <summary>Takes all of its upgrades back.</summary>
    public void DeleteAllFilesAndResetLevel()
    {
        foreach (var upgrade in _LevelSystemManager)
        {
            Preferences.Delete(upgrade.LevelName);
            upgrade.Level.Value = 0;
        }
        UpdateText();
    }

    public void UpdateText()
    {
        foreach (var upgrade in _LevelSystemManager)
        {
            if (upgrade.LevelPrice != null) upgrade.LevelPrice.Value = upgrade.NextPrice.ToString();
            if (upgrade.CurrentLevelText != null) upgrade.CurrentLevelText.Value = upgrade.Level.Value.ToString();
        }
        CheckMoneyForAllButton();
    }

    /// <summary>Tells of each whether there is enough for it.</summary>
    public void CheckMoneyForAllButton()
    {
        foreach (var upgrade in _LevelSystemManager) upgrade.TellMoney();
    }
}

/// <summary>One of them.</summary>
public sealed class LevelSystemManagerClass
{
    /// <summary>It is remembered under that name.</summary>
    public string LevelName = "Level Name";
    public BWKIntVariables Level, Money;

    /// <summary>What the step from each level costs.</summary>
    public BWKFloatListVariables Price;

    /// <summary>The last level from which there is a step.</summary>
    public int MaxLevel;
    public Text? LevelPrice, CurrentLevelText;

    public EventList<int> LevelValueUpdateEvent = new();
    public EventList HasMoney = new(), NoMoney = new(), ReachMaxSize = new();

    /// <summary>The last one also stands for all that follow.</summary>
    internal float NextPrice => Price.Value[Math.Min(Level.Value, Price.Value.Count - 1)];
    internal bool CanPay => NextPrice <= Money.Value;
    internal bool? Told { get; private set; }

    internal void TellMoney()
    {
        Told = CanPay;
        (CanPay ? HasMoney : NoMoney).Raise();
    }
}
