/*
 * Shows one pack of upgrades from a queue and pays it out when a rewarded video succeeds.
 * SetLevelNumber has to come before CheckAvailability, which has to hold before OnInitialized
 * builds the panel and its rows. Declining, continuing or getting past the checkpoint all end in
 * Close; paying leaves the panel open.
 */
namespace Brindle.Game;

/// <summary>Offers a pack of lasting upgrades at checkpoints, one pack after the other.</summary>
public sealed class CharacterUpgradePackOffer : Component
{
    const string IndexKey = "CharacterUpgradePackOffer_currentIndex";

    /// <summary>The first level that has it.</summary>
    public int _startLevel = 9;
    public List<UpgradePack> upgradePacksQueue = [];
    public RewardsBridge rewardsBridge;

    public Template<UpgradesOfferView>? upgradePackOfferPrefab;
    public SceneObject? upgradePackOfferSpawnParent;
    public EventList OnInitializedEvent, OnClosedEvent;

    readonly List<SceneObject> rows = [];
    int level;
    List<Upgrade> pack = [];
    UpgradesOfferView panel;

    static GManager Hub => GManager.instance;

    public void SetLevelNumber(int level) => this.level = level;
    public bool CheckAvailability() => level >= _startLevel && upgradePacksQueue.Count > 0;

    public void OnInitialized()
    {
        // An empty queue would have no pack to index here. The index also names the ad, so index 2
        // is reported as CharacterUpgradePackOffer_2.
        var next = Preferences.NextInTurn(IndexKey, upgradePacksQueue.Count);
        pack = upgradePacksQueue[next].upgradePack;

        panel = upgradePackOfferPrefab!.Make(parent: upgradePackOfferSpawnParent);
        panel.OfferVideo($"CharacterUpgradePackOffer_{next}", RVSuccesful);
        panel.Decline.OnClick += () =>
        {
            Close();
            Hub.ShowInterstitial("TemporaryChrOffer", -1);
        };
        panel.Continue.OnClick += Close;
        panel.EndWithCheckpoint(Close);

        rows.Clear();
        foreach (var upgrade in pack)
        {
            var row = Hub._EolScreenController.SpawnNewRewards(panel.Rows, upgrade.name, GetSprite(upgrade.name), rows, 0, upgrade.amount, false);
            row.ScaleTo(Vector3.One, .3f).From(Vector3.Zero).After(rows.Count * .3f).With(Ease.BackOut);
        }
        OnInitializedEvent.Raise();
    }

    /// <summary>
    /// The checkpoint's callback skips a panel that is gone, so closing by button first doesn't
    /// raise the event again then.
    /// </summary>
    void Close()
    {
        panel.Object.Destroy();
        OnClosedEvent.Raise();
    }

    public void RVSuccesful()
    {
        if (pack.Count == 0) return;                    // it was paid already
        rewardsBridge.ClaimRewards(pack.ConvertAll(upgrade => upgrade.name), pack.ConvertAll(upgrade => upgrade.amount));
        // The empty list marks the pack as paid. It has to be a new one: Clear would empty the
        // queue's own pack, which pack refers to.
        pack = [];
        panel.ShowTaken();
        // The delays rise by .2 a row, so the third row punches after .6.
        for (var row = 0; row < rows.Count; row++) rows[row].PunchScale(new(.5f), .2f).After((row + 1) * .2f);
    }

    /// <summary>The icon of an upgrade, if it has one.</summary>
    public Sprite? GetSprite(string name) => name switch
    {
        "Health" => Hub._uiManager.Icon(RewardIcon.Health),
        "Armor" => Hub._uiManager.Icon(RewardIcon.Armor),
        "Reload Speed" => Hub._uiManager.Icon(RewardIcon.ReloadSpeed),
        _ => null,
    };
}

public sealed class UpgradePack
{
    public List<Upgrade> upgradePack = [];
}

public sealed class Upgrade
{
    /// <summary>
    /// Serves both as the reward's name when claiming and as the key for GetSprite, where an
    /// unlisted name gets no icon.
    /// </summary>
    public string name = "";
    public int amount;
}
