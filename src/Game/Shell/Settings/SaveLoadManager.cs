namespace Brindle.Game;

/// <summary>Loads and saves the player's settings and the plain count of levels, before anything else in the first scene looks at them.</summary>
[Order(-1)]
public sealed class SaveLoadManager : Component
{
    const string HapticKey = "Haptic", MuteKey = "MuteAudio", ShadowKey = "Shadow", SensitivityKey = "CameraSensitivity", FirstTimeKey = "GameStartFirstTime";
    const string IndexKey = "CurrentSceneIndex", NumberKey = "OutputSceneIndexNumber", NameKey = "CurrentSceneName", MoneyKey = "MoneyScore";

    public MenuController? _MenuController;
    public bool SaveInStart = true;
    public float defaultCameraSensitivity = 1;

    /// <summary>Saved as well, if there is one.</summary>
    public BWKIntVariables? Money;

    // ---- The level as the menus count it
    public int _CurrentSceneIndex = 1;
    public int _OutputSceneIndexNumber;
    public string _CurrentSceneName = "";

    /// <summary>How quickly the player looks around: loaded or set.</summary>
    public EventList<float> LoadCameraSensitivity;
    public float CameraSensitivity { get; private set; } = 1;

    protected override void OnCreated() => LoadData();

    protected override void OnStarted()
    {
        if (SaveInStart) SaveData();
    }

    public void LoadData()
    {
        if (Money != null) Money.Value = Preferences.GetInt(MoneyKey);
        _CurrentSceneIndex = Preferences.GetInt(IndexKey, _CurrentSceneIndex);
        _OutputSceneIndexNumber = Preferences.GetInt(NumberKey, _OutputSceneIndexNumber);
        _CurrentSceneName = Preferences.GetText(NameKey, _CurrentSceneName);
        if (_MenuController != null) LoadSettings(_MenuController);
        LoadCameraSensitivity.Raise(CameraSensitivity = Preferences.GetFloat(SensitivityKey, defaultCameraSensitivity));
    }

    void LoadSettings(MenuController menu)
    {
        menu.currentSceneIndex = _CurrentSceneIndex;
        var (haptic, audio) = (Preferences.GetInt(HapticKey) == 0, Preferences.GetInt(MuteKey) == 0);       // read before the first one is set, which saves them both
        if (Preferences.Has(FirstTimeKey)) menu.SetHaptic(haptic);          // until he chooses, phones vibrate
        menu.SetAudio(audio);
        menu.SetShadow(Preferences.GetInt(ShadowKey, menu.Shadow ? 1 : 0) == 1);
        Preferences.SetInt(FirstTimeKey, 1);
    }

    public void SaveData()
    {
        if (Money != null) Preferences.SetInt(MoneyKey, Money.Value);
        Preferences.SetInt(IndexKey, _CurrentSceneIndex);
        Preferences.SetInt(NumberKey, _OutputSceneIndexNumber);
        Preferences.SetText(NameKey, _CurrentSceneName);
        Preferences.SetFloat(SensitivityKey, CameraSensitivity);
    }

    /// <summary>From a start scene to the level that was reached.</summary>
    public void ReloadLoadScene()
    {
        SaveData();
        _MenuController?.ReloadCurrentScene();
    }

    /// <summary>Sound and vibration, of which the saved values say whether they are off.</summary>
    public void SettingsDataSave()
    {
        if (_MenuController == null) return;
        Preferences.SetInt(HapticKey, _MenuController._Haptic ? 0 : 1);
        Preferences.SetInt(MuteKey, _MenuController._Audio ? 0 : 1);
    }

    public void SetCameraSensitivityMultipliar(float value)
    {
        CameraSensitivity = value;
        LoadCameraSensitivity.Raise(value);
        Preferences.SetFloat(SensitivityKey, value);
    }

    /// <summary>Everything that the game has ever saved, for whoever wants to begin anew.</summary>
    public void DeleteAllSaveFiles() => Preferences.DeleteAll();
}
