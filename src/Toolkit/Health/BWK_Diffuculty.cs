namespace Brindle.Toolkit;

/// <summary>How much of every hit counts, for all who share the asset.</summary>
public sealed class BWK_Diffuculty : Asset
{
    /// <summary>1 is easy, 2 normal, 3 hard.</summary>
    public int GameDifficulty = 2;
    public float Easy = 1.5f, Normal = 1, Hard = .5f;

    public float DifficultyResult() => GameDifficulty switch { 1 => Easy, 2 => Normal, 3 => Hard, _ => 0 };

    public void SetDifficulty(int difficulty) => GameDifficulty = difficulty;
}
