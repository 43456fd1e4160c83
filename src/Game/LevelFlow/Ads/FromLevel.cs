namespace Brindle.Game;

/// <summary>Keeps its object away until the player has come to a level, whoever shows it: those who are new here aren't asked for anything.</summary>
public sealed class FromLevel : Component
{
    /// <summary>Without one: the first level with videos.</summary>
    public int? Level;

    /// <summary>Shown in its place until then.</summary>
    public SceneObject? Instead;

    protected override void OnEnabled()
    {
        var level = GManager.Current?.SC_GlobalLevelIndex ?? 0;
        if (level == 0 || level >= (Level ?? GManager.Current!.FirstLevelWithVideos)) return;       // 0 until it is known
        Object.Active = false;
        Instead?.Active = true;
    }
}
