/*
 * Holds a tier as flat text fields: five free and five premium slots, each with names, amounts and
 * icons. Free and Premium gather the names and amounts into arrays, so that slots can be gone
 * through by index instead of by field. The cells are neither split nor checked here.
 */
namespace Brindle.Meta;

/// <summary>A row of a season's table: a tier. What is claimed together stands as "Money_Gold" beside "100_5"; "-" keeps a place empty.</summary>
public sealed class BWK_BattlePassItemConfig
{
    public string Order = "";
    public int UnlockLevel;
    public string Free1RewardNames = "", Free1RewardAmounts = "", Free1RewardIcons = "";
    public string Free2RewardNames = "", Free2RewardAmounts = "", Free2RewardIcons = "";
    public string Free3RewardNames = "", Free3RewardAmounts = "", Free3RewardIcons = "";
    public string Free4RewardNames = "", Free4RewardAmounts = "", Free4RewardIcons = "";
    public string Free5RewardNames = "", Free5RewardAmounts = "", Free5RewardIcons = "";
    public string Preemium1RewardNames = "", Preemium1RewardAmounts = "", Preemium1RewardIcons = "";
    public string Preemium2RewardNames = "", Preemium2RewardAmounts = "", Preemium2RewardIcons = "";
    public string Preemium3RewardNames = "", Preemium3RewardAmounts = "", Preemium3RewardIcons = "";
    public string Preemium4RewardNames = "", Preemium4RewardAmounts = "", Preemium4RewardIcons = "";
    public string Preemium5RewardNames = "", Preemium5RewardAmounts = "", Preemium5RewardIcons = "";

    /// <summary>
    /// Index 0 is slot 1, and empty slots stay in, so there are five pairs whatever the row holds.
    /// With "Money_Gold" and "100_5" in slot 1, Free[0] is that pair of texts, still unsplit. Each
    /// read builds a new array.
    /// </summary>
    internal (string Names, string Amounts)[] Free => [(Free1RewardNames, Free1RewardAmounts), (Free2RewardNames, Free2RewardAmounts), (Free3RewardNames, Free3RewardAmounts), (Free4RewardNames, Free4RewardAmounts), (Free5RewardNames, Free5RewardAmounts)];
    internal (string Names, string Amounts)[] Premium =>
        [(Preemium1RewardNames, Preemium1RewardAmounts), (Preemium2RewardNames, Preemium2RewardAmounts), (Preemium3RewardNames, Preemium3RewardAmounts), (Preemium4RewardNames, Preemium4RewardAmounts), (Preemium5RewardNames, Preemium5RewardAmounts)];
}
