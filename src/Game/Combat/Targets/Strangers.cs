namespace Brindle.Game;

// What he meets in chases and matches. Combat knows no more of them than this.

/// <summary>A car that he gets into.</summary>
public interface ICar
{
    void EnterCarStarted();
    void EnterCarFinished();
}

/// <summary>A bike or a jet ski that sets off once he sits on it.</summary>
public interface IMount
{
    void StartSplineFollow();
}

/// <summary>A figure that falls when it is hit, and may rise again.</summary>
public interface IFallingTarget
{
    bool fell { get; }
    void HealthDecreased(int damage);
    bool IsHead(SceneObject part);
}
