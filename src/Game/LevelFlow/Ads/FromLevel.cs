namespace Brindle.Game;

/// <summary>Keeps its object away until the player has come to a level, whoever shows it: those who are new here aren't asked for anything.</summary>
public sealed class FromLevel : Component
{
    /// <summary>Without one: the first level with videos.</summary>
    public int? Level;

    /// <summary>Shown in its place until then.</summary>
    public SceneObject? Instead;

    /// <summary>It isn't kept away: until then it gives what it has for nothing.</summary>
    public bool Free;

    public bool IsFree => Free && !IsReached;

    bool IsReached => Level is not { } first ? Videos.Offered : GManager.Current is not { SC_GlobalLevelIndex: > 0 and var level } || level >= first;         // 0 until it is known

    protected override void OnEnabled()
    {
        if (Free || IsReached) return;
        Object.Active = false;
        Instead?.Active = true;
    }
}
