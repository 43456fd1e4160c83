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

    /// <summary>The first level that fills it.</summary>
    public int _startLevel;

    /// <summary>Wins that fill it.</summary>
    public int Interval = 4;
    public float _AnimationTime = 1;

    /// <summary>Ask each store for the next weapon the player doesn't own.</summary>
    public EventList PistolStoreGetData, RifleStoreGetData, SniperStoreGetData;

    /// <summary>Unlock a weapon by its name, for good.</summary>
    public EventList<string> UnlockPistolPermanent, UnlockRiflePermanent, UnlockSniperPermanent;

    int level;
    (Sprite? Sprite, string Name, bool Available) weapon;
    NextWeaponView panel;

    static GManager Hub => GManager.instance;
    static int Kind => (int)Hub._playerManager._playerGunStartType;

    /// <summary>How full it is, from 0 to 1.</summary>
    public float _CurrentInterval { get => Preferences.GetFloat(ProgressKey); private set => Preferences.SetFloat(ProgressKey, value); }

    public void GetLevelNumber(int level) => this.level = level;
    public bool ReturnEolActivity() => level >= _startLevel;

    /// <summary>A store's answer, which it gives at once.</summary>
    public void GetNextDataFromStore(Sprite? sprite, string name, int index, bool available) => weapon = (sprite, name, available);

    public void OnInitialized()
    {
        if (!ReturnEolActivity()) return;
        weapon = (null, "", false);
        new[] { PistolStoreGetData, RifleStoreGetData, SniperStoreGetData }[Kind].Raise();
        if (!weapon.Available)
        {
            Hub.WinScreenActive();
            return;
        }
        panel = EOLRewardPrefab!.Make(parent: SpawnPoint);
        panel.Shadow.Sprite = panel.Icon.Sprite = weapon.Sprite;
        panel.Name.Value = weapon.Name;
        ShowProgress(_CurrentInterval);
        Run(FillUp(_CurrentInterval + 1f / Interval));
    }

    void ShowProgress(float share)
    {
        panel.Icon.Fill = share;
        panel.Percent.Value = $"{MathF.Round(share * 100)}%";
    }

    IEnumerator<Wait> FillUp(float share)
    {
        yield return Tween(() => _CurrentInterval, ShowProgress, share, _AnimationTime).After(1).With(Ease.Linear);
        var full = share > .9999f;                      // twelfths and the like don't add up to quite 1
        _CurrentInterval = full ? 0 : share;
        if (full) OfferWeapon();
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
        panel.Decline.OnClick += Close;
    }

    void SuccessTaken()
    {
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
