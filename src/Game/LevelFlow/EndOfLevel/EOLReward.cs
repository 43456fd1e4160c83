namespace Brindle.Game;

/// <summary>
/// A bar between a win and its win screen. Every win fills it further; when it is full, a video unlocks the next weapon that the
/// player doesn't own.
/// </summary>
public sealed class EOLReward : Component
{
    const string ProgressKey = "EOLReward";

    /// <summary>Images: icon and bar. Texts: name, percent, congratulation. Objects 0 to 3 come with a full bar, 4 and 5 with the weapon.
    /// Buttons: video, decline, continue.</summary>
    public Template<UIAssigner>? EOLRewardPrefab;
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
    UIAssigner panel;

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
        foreach (var image in panel._Images[..2]) image.Sprite = weapon.Sprite;
        panel._Texts[0].Value = weapon.Name;
        ShowProgress(_CurrentInterval);
        Run(FillUp(_CurrentInterval + 1f / Interval));
    }

    void ShowProgress(float share)
    {
        panel._Images[1].Fill = share;
        panel._Texts[1].Value = $"{MathF.Round(share * 100)}%";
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
        foreach (var part in panel._SceneObjects[..4]) part.Active = true;
        panel._Buttons[0].Object.GetAbove<BWK_AdIntegration>()!.RWSuccessEvent += SuccessTaken;
        panel._Buttons[1].OnClick += Close;
    }

    void SuccessTaken()
    {
        panel._SceneObjects[4].Active = true;
        panel._Texts[2].Object.ScaleTo(new(1.1f), .5f).With(Ease.BackOut).Repeat(how: Loops.BackAndForth);
        new[] { UnlockPistolPermanent, UnlockRiflePermanent, UnlockSniperPermanent }[Kind].Raise(weapon.Name);
        panel._SceneObjects[5].Active = true;
        foreach (var part in new[] { 0, 1, 3 }) panel._SceneObjects[part].Active = false;
        panel._Buttons[2].OnClick += Close;
    }

    void Close()
    {
        panel.Object.Destroy();
        Hub.WinScreenActive();
    }
}
