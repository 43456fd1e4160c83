namespace Brindle.Game;

// The bar that shows how much of the level lies behind the player.
public sealed partial class CheckPointManager
{
    public Template<LevelProgressView> ProgressBar;

    /// <summary>Seconds between two pieces.</summary>
    public float AnimationDelay = .3f;

    /// <summary>On the checkpoint's screen and on the win screen.</summary>
    public SceneObject[] CheckPointParent = [];

    LevelProgressView? bar;

    public void CreateProgressBarWithIndex(int index, Sprite? missionIcon)
    {
        if (!Hub.isOnExtraLevel && TotalCheckPoints > 0) CreateProgressBar(CheckPointParent[index], missionIcon);
        else if (bar != null) bar.Object.Destroy();
    }

    /// <summary>The icons are the checkpoints' own; the one given here isn't needed.</summary>
    public void CreateProgressBar(SceneObject parent, Sprite? missionIcon)
    {
        if (bar != null) bar.Object.Destroy();
        bar = ProgressBar.Make(Vector3.Zero, parent: parent);
        bar.Object.LocalScale = new(2.5f);
        Build(bar);
    }

    /// <summary>All parts have their places from the beginning, and come in one after the other.</summary>
    void Build(LevelProgressView bar)
    {
        var won = CurrentCheckPoint > TotalCheckPoints;         // then there is nothing left to count
        if (!won) AddNumber(bar, CurrentCheckPoint, 0);
        for (var piece = 0; piece <= TotalCheckPoints; piece++)
        {
            var icon = piece > 0 ? _Checkpoints[piece - 1] : null;
            AddPiece(bar, passed: piece < CurrentCheckPoint, icon, piece);
            if (won) Add(bar, bar.Done, piece);
        }
        if (!won) AddNumber(bar, TotalCheckPoints + 1, TotalCheckPoints + 1);
    }

    void AddNumber(LevelProgressView bar, int number, int turn) =>
        Add(bar, bar.Number, turn).GetBelow<Text>(inactive: true)!.Value = $"{number}";

    void AddPiece(LevelProgressView bar, bool passed, PlayerTrigger? checkPoint, int turn)
    {
        var piece = Add(bar, bar.Section.Object, turn).Get<LevelSectionView>()!;
        piece.Bar.Color = passed ? piece.Passed : piece.Ahead;
        if (checkPoint?._checkPointMissionIcon is not { } icon) return;
        piece.Icon.Object.Active = true;
        piece.Icon.Sprite = icon;
        piece.Icon.Object.LocalScale = new(checkPoint._checkPointMissionIconSize);
    }

    SceneObject Add(LevelProgressView bar, SceneObject pattern, int turn)
    {
        var copy = pattern.Clone(parent: bar.Parts);
        copy.Get<Entrance>()?.Delay = turn * AnimationDelay;
        copy.Active = true;
        return copy;
    }
}

/// <summary>The sections of a level between two numbers.</summary>
public sealed class LevelProgressView : Component
{
    /// <summary>Copies of the other two are made below it.</summary>
    public SceneObject Parts;
    public SceneObject Number;

    /// <summary>Behind each section, once the level is won.</summary>
    public SceneObject Done;
    public LevelSectionView Section;
}

public sealed class LevelSectionView : Component
{
    public Image Bar, Icon;
    public Color Ahead, Passed;
}
