namespace Brindle.Game;

/// <summary>
/// A bar between a win and its win screen. Every win fills it further; when it is full, a video unlocks the next weapon that the
/// player doesn't own.
/// </summary>
public sealed class EOLReward : Component
{
    const string ProgressKey = "EOLReward";

    public Template<NextWeaponView>? EOLRewardPrefab;
    public SceneObject? SpawnPoint;

    /// <summary>The first level that fills it, once there are videos.</summary>
    public int _startLevel;

    /// <summary>Wins that fill it.</summary>
    public int Interval = 4;
    public float _AnimationTime = 1;

    /// <summary>Ask each store for the next weapon the player doesn't own.</summary>
    public EventList PistolStoreGetData, RifleStoreGetData, SniperStoreGetData;

    /// <summary>Unlock a weapon by its name, for good.</summary>
    public EventList<string> UnlockPistolPermanent, UnlockRiflePermanent, UnlockSniperPermanent;

    int level;
    float before;                                       // the last win
    (Sprite? Sprite, string Name, bool Available) weapon;
    NextWeaponView panel;

    static GManager Hub => GManager.instance;
    static int Kind => (int)Hub._playerManager._playerGunStartType;

    /// <summary>How full it is, from 0 to 1. A full one stays so until its weapon was taken or declined.</summary>
    public float _CurrentInterval { get => Preferences.GetFloat(ProgressKey); private set => Preferences.SetFloat(ProgressKey, value); }

    public void GetLevelNumber(int level) => this.level = level;
    public bool ReturnEolActivity() => Videos.Offered && level >= _startLevel;

    /// <summary>The next win ends in a weapon.</summary>
    public bool IsNearlyFull => ReturnEolActivity() && Filled(_CurrentInterval) == 1 && FindWeapon();

    /// <summary>A store's answer, which it gives at once.</summary>
    public void GetNextDataFromStore(Sprite? sprite, string name, int index, bool available) => weapon = (sprite, name, available);

    /// <summary>A level is won. The bar counts it at once, and shows it later.</summary>
    public void Count()
    {
        weapon = (null, "", false);
        if (!ReturnEolActivity()) return;
        before = _CurrentInterval;
        if (FindWeapon()) _CurrentInterval = Filled(before);
    }

    bool FindWeapon()
    {
        weapon = (null, "", false);
        new[] { PistolStoreGetData, RifleStoreGetData, SniperStoreGetData }[Kind].Raise();
        return weapon.Available;
    }

    float Filled(float before) => before + 1f / Interval is var share and <= .9999f ? share : 1;       // twelfths and the like don't add up to quite 1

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
        panel.Name.Value = weapon.Name;
        panel.WinsLeft?.Value = (int)MathF.Round((1 - _CurrentInterval) * Interval) switch { 0 => "", 1 => "One more win", var wins => $"{wins} more wins" };
        ShowProgress(before);
        Run(FillUp());
    }

    void ShowProgress(float share)
    {
        panel.Icon.Fill = share;
        panel.Percent.Value = $"{MathF.Round(share * 100)}%";
    }

    IEnumerator<Wait> FillUp()
    {
        yield return Tween(() => before, ShowProgress, _CurrentInterval, _AnimationTime).After(1).With(Ease.Linear);
        if (_CurrentInterval == 1) OfferWeapon();
        else
        {
            yield return 1;
            Close();
        }
    }

    void OfferWeapon()
    {
        panel.ShowOffered();
        panel.Video.Object.GetAbove<BWK_AdIntegration>()!.RWSuccessEvent += SuccessTaken;
        panel.Decline.OnClick += () =>
        {
            _CurrentInterval = 0;
            Close();
        };
    }

    void SuccessTaken()
    {
        if (_CurrentInterval == 0) return;
        _CurrentInterval = 0;
        panel.ShowTaken();
        panel.Congratulate();
        new[] { UnlockPistolPermanent, UnlockRiflePermanent, UnlockSniperPermanent }[Kind].Raise(weapon.Name);
        panel.Continue.OnClick += Close;
    }

    void Close()
    {
        panel.Object.Destroy();
        Hub.WinScreenActive();
    }
}
