namespace Brindle.Game;

/// <summary>
/// A bar between a win and its win screen. Every win fills it further; when it is full, a video unlocks the next weapon that the
/// player doesn't own.
/// </summary>
public sealed class EOLReward : Component
{
    const string ProgressKey = "EOLReward", KindKey = "EOLReward kind";
    const float Full = .9999f;                          // twelfths and the like don't add up to quite 1

    public Template<NextWeaponView>? EOLRewardPrefab;
    public SceneObject? SpawnPoint;

    /// <summary>The first level that fills it, once there are videos.</summary>
    public int _startLevel;

    /// <summary>Wins that fill it.</summary>
    public int Interval = 4;
    public float _AnimationTime = 1;

    /// <summary>It leads to the kind of weapon with which its first win began, until the player has it. Otherwise to that of the last win.</summary>
    public bool KeepsKind;

    /// <summary>Ask each store for the next weapon the player doesn't own.</summary>
    public EventList PistolStoreGetData, RifleStoreGetData, SniperStoreGetData;

    /// <summary>Unlock a weapon by its name, for good.</summary>
    public EventList<string> UnlockPistolPermanent, UnlockRiflePermanent, UnlockSniperPermanent;

    int level;
    float before;                                       // the last win
    bool putOff;
    (Sprite? Sprite, string Name, bool Available) weapon;
    NextWeaponView panel;

    static GManager Hub => GManager.instance;

    static int OwnKind => (int)Hub._playerManager._playerGunStartType;
    int Kind => KeepsKind ? Preferences.GetInt(KindKey, OwnKind) : OwnKind;

    /// <summary>How full it is; 1 is full, and what is above counts for the next weapon. It stays so until this one was taken or declined.</summary>
    public float _CurrentInterval { get => Preferences.GetFloat(ProgressKey); private set => Preferences.SetFloat(ProgressKey, value); }

    public void GetLevelNumber(int level) => this.level = level;
    public bool ReturnEolActivity() => Videos.Offered && level >= _startLevel;

    /// <summary>The next win ends in a weapon.</summary>
    public bool IsNearlyFull => ReturnEolActivity() && _CurrentInterval + 1f / Interval >= Full && FindWeapon();

    /// <summary>It was full after the last win, and wanted an answer.</summary>
    public bool HasAsked { get; private set; }

    /// <summary>The win that is counted next brings more than enough: a full bar waits for the one after it.</summary>
    public void PutOff() => putOff = true;

    /// <summary>A store's answer, which it gives at once.</summary>
    public void GetNextDataFromStore(Sprite? sprite, string name, int index, bool available) => weapon = (sprite, name, available);

    /// <summary>A level is won. The bar counts it at once, and shows it later.</summary>
    public void Count()
    {
        var waits = putOff;
        putOff = HasAsked = false;
        weapon = default;
        if (!ReturnEolActivity()) return;
        before = _CurrentInterval;
        if (!FindWeapon()) return;
        if (KeepsKind) Preferences.SetInt(KindKey, Kind);
        _CurrentInterval = before + 1f / Interval;
        if (waits && _CurrentInterval >= Full) weapon = default;
    }

    bool FindWeapon()
    {
        AskStore();
        if (weapon.Available || !Preferences.Has(KindKey)) return weapon.Available;
        Preferences.Delete(KindKey);                    // he has bought them all
        AskStore();
        return weapon.Available;
    }

    void AskStore()
    {
        weapon = default;
        new[] { PistolStoreGetData, RifleStoreGetData, SniperStoreGetData }[Kind].Raise();
    }

    public void OnInitialized()
    {
        if (!ReturnEolActivity()) return;
        if (!weapon.Available)
        {
            Hub.WinScreenActive();
            return;
        }
        panel = EOLRewardPrefab!.Make(parent: SpawnPoint);
        panel.Shadow.Sprite = panel.Icon.Sprite = weapon.Sprite;
        panel.Name.Value = StoreHint.Called($"{(PlayerManager.PlayerGunType)Kind}", weapon.Name);
        panel.Title?.Value = panel.Titles[Kind];
        var wins = (int)MathF.Round((1 - _CurrentInterval) * Interval);
        panel.WinsLeft?.Value = wins == 1 ? "One more win" : $"{wins} more wins";
        panel.WinsLeft?.Object.Active = wins > 0;
        ShowProgress(before);
        Run(FillUp());
    }

    void ShowProgress(float share)
    {
        share = Math.Min(share, 1);
        panel.Icon.Fill = share;
        panel.Percent.Value = $"{MathF.Round(share * 100)}%";
    }

    IEnumerator<Wait> FillUp()
    {
        yield return Tween(() => before, ShowProgress, _CurrentInterval, _AnimationTime).After(1).With(Ease.Linear);
        if (_CurrentInterval >= Full) OfferWeapon();
        else
        {
            yield return 1;
            Close();
        }
    }

    void OfferWeapon()
    {
        HasAsked = true;
        panel.ShowOffered();
        panel.Video.Object.GetAbove<BWK_AdIntegration>()!.RWSuccessEvent += SuccessTaken;
        panel.Decline.OnClick += () =>
        {
            BeginAnew();
            Close();
        };
    }

    void SuccessTaken()
    {
        if (_CurrentInterval < Full) return;
        panel.ShowTaken();
        panel.Congratulate();
        new[] { UnlockPistolPermanent, UnlockRiflePermanent, UnlockSniperPermanent }[Kind].Raise(weapon.Name);
        BeginAnew();
        panel.Continue.OnClick += Close;
    }

    void BeginAnew()
    {
        _CurrentInterval = Math.Max(_CurrentInterval - 1, 0);
        Preferences.Delete(KindKey);
    }

    void Close()
    {
        panel.Object.Destroy();
        Hub.WinScreenActive();
    }
}
