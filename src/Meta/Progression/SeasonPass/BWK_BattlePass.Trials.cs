using QuillmoorGames;
namespace Brindle.Meta;

// What developers and operators try out.
public sealed partial class BWK_BattlePass
{
    /// <summary>Nothing has to be paid for, neither with money nor with a video.</summary>
    public bool debugMode;

    /// <summary>Together with it, a season lasts as many seconds as it has days.</summary>
    public bool daysToSecons;

    /// <summary>What is reached and claimed is forgotten when the game ends.</summary>
    public bool turnOffeSaveLoad;

    /// <summary>Begins by itself, instead of when the game says so.</summary>
    public bool initAtStart;

    /// <summary>Other tiers and rows for the season that is on, to compare how players like them. Claims and dates stay.</summary>
    public List<BWK_BattlePassData> remotePassDatas = [];

    readonly Dictionary<string, int> unsaved = [];
    BWK_BattlePassData? remotePassData;
    bool outdated;                                      // the next start-up chooses anew

    int Saved(string key, int otherwise) => turnOffeSaveLoad ? unsaved.GetValueOrDefault(key, otherwise) : Preferences.GetInt(key, otherwise);

    void Save(string key, int value)
    {
        if (turnOffeSaveLoad) unsaved[key] = value;
        else Preferences.SetInt(key, value);
    }

    protected override void OnStarted()
    {
        if (initAtStart) Public_InitializeScript();
        DebugPanel.Offer("Progress", "Season: next tier", Public_IncreaseTier);
        DebugPanel.Offer("Progress", "Season: begin anew", DeleteSave);
        if (DebugPanel.IsInitialized) DebugPanel.Instance.Always.Add(new DebugValue<bool>("Season: all is free", () => debugMode, value => debugMode = value, "Progress", 1));
    }

    /// <summary>Takes one of <see cref="remotePassDatas"/>, from the next start-up on.</summary>
    public void Public_SetupRemoteValues(int battlePassIndex, bool allowTierSkip, bool tierSkipWithRV)
    {
        if (battlePassIndex < 0 || battlePassIndex >= remotePassDatas.Count)
        {
            Log.Error($"{this}: there is no season {battlePassIndex} to try out.");
            return;
        }
        (remotePassData, outdated) = (remotePassDatas[battlePassIndex], true);
        (this.allowTierSkip, this.tierSkipWithRV) = (allowTierSkip, tierSkipWithRV);
    }

    /// <summary>How each row is claimed, until the next season begins.</summary>
    public void Public_SetupRemoteValues2(List<bool> freePassesClaimForFree, List<bool> freePassesClaimWithRV, List<bool> premiumPassesClaimForFree, List<bool> premiumPassesClaimWithRV)
    {
        static void Set(FreePass[] rows, List<bool> free, List<bool> video)
        {
            foreach (var (i, row) in rows.Index()) (row.claimRewardsForFree, row.claimRewardsWithRV) = (free[i], video[i]);
        }
        Set(freePasses, freePassesClaimForFree, freePassesClaimWithRV);
        Set(premiumPasses, premiumPassesClaimForFree, premiumPassesClaimWithRV);
        Refresh();
    }

    /// <summary>Forgets all seasons and begins with the first one.</summary>
    public void DeleteSave()
    {
        Preferences.DeleteAll(battlePassName + " ");
        unsaved.Clear();
        outdated = true;
        Public_InitializeScript();
    }
}
