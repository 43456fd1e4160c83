namespace Brindle.Toolkit;

/// <summary>Tells after every few levels, also over several runs of the game.</summary>
public sealed class BWK_LevelCounter : Component
{
    /// <summary>Saved state goes by it.</summary>
    public string _UniqName = "";

    /// <summary>The first level that counts.</summary>
    public int _StartLevel;
    public int _IntervalRepeat = 3;
    public EventList _OnLevelUp;

    string Key => "LevelCounter_" + _UniqName;

    public int _CurrentLevel { get; private set; }

    /// <summary>How many have counted since it told last.</summary>
    public int CurrentInterval { get => Preferences.GetInt(Key); private set => Preferences.SetInt(Key, value); }

    /// <summary>For whatever tells the number of a level.</summary>
    public void GetLevelNumber(int level) => _CurrentLevel = level;

    public void SetParameters(int startLevel, int intervalRepeat) => (_StartLevel, _IntervalRepeat) = (startLevel, intervalRepeat);
    public void DeleteSaveFileForThisInterval() => Preferences.Delete(Key);

    /// <summary>Counts the current level.</summary>
    public void StartLevelCounter()
    {
        if (_CurrentLevel < _StartLevel) return;
        if (++CurrentInterval < _IntervalRepeat) return;
        CurrentInterval = 0;
        _OnLevelUp.Raise();
    }
}
