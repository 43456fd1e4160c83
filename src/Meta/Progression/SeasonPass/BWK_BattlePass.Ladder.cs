namespace Brindle.Meta;

// Tiers open before the player's eyes, one after the other, also those that he reached elsewhere.
public sealed partial class BWK_BattlePass
{
    /// <summary>Seconds in which a tier fills up while the player looks.</summary>
    public float levelProgressDuration = .5f;

    Routine? opening;

    /// <summary>The last tier that the player has seen open.</summary>
    int TierSeen { get => Math.Clamp(Saved(Key("Player Current Tier"), 0), 0, Tiers.Length - 1); set => Save(Key("Player Current Tier"), value); }

    /// <summary>The page was opened.</summary>
    public void ScrollToCurrentTier()
    {
        Public_InitializeScript();                      // whoever gets here has a season
        PayLeftovers();
        ShowNewTiers();
    }

    void ShowNewTiers()
    {
        if (LayoutGroup.ActiveInScene && opening is not { Done: false }) opening = scrollRect.Run(OpenTiers());
    }

    IEnumerator<Wait> OpenTiers()
    {
        yield return Wait.Frames(2);                    // until they have their places
        ShowTier(TierSeen);
        while (!battlePassLocked && TierSeen < playerCurrentTier)
        {
            var seconds = levelProgressDuration / (playerCurrentTier - TierSeen);
            yield return tiers[TierSeen + 1].Way.SlideTo(1, seconds).InRealTime();
            TierSeen++;
            tiers[TierSeen].Opened?.Open();
            TierChangedEvent.Raise(TierSeen);
            TierChangedSFXEvent.Raise();
            Refresh();
            ShowTier(TierSeen);
        }
    }

    void ShowTier(int tier)
    {
        scrollRect.Show(tiers[Math.Min(tier + 2, tiers.Count - 1)].Object);         // what comes next, too
        scrollRect.Show(tiers[tier].Object);
    }
}
