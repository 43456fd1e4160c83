namespace Brindle.Game;

// The bar that shows how much of the level lies behind the player.
public sealed partial class CheckPointManager
{
    /// <summary>Objects: a number and a piece of the bar. Transform: where they stand.</summary>
    public Template<UIAssigner> ProgressBar;

    /// <summary>Seconds between two pieces.</summary>
    public float AnimationDelay = .3f;

    /// <summary>On the checkpoint's screen and on the win screen.</summary>
    public SceneObject[] CheckPointParent = [];

    UIAssigner? bar;
    Routine? building;

    public void CreateProgressBarWithIndex(int index, Sprite? missionIcon)
    {
        if (!Hub.isOnExtraLevel) CreateProgressBar(CheckPointParent[index], missionIcon);
    }

    /// <summary>The icons are the checkpoints' own; the one given here isn't needed.</summary>
    public void CreateProgressBar(SceneObject parent, Sprite? missionIcon)
    {
        if (bar != null) bar.Object.Destroy();
        bar = ProgressBar.Make(Vector3.Zero, parent: parent);
        bar.Object.LocalScale = new(2.5f);
        building?.Stop();
        building = Run(Build(bar));
    }

    IEnumerator<Wait> Build(UIAssigner bar)
    {
        AddNumber(bar, CurrentCheckPoint);
        for (var piece = 0; piece <= TotalCheckPoints; piece++)
        {
            var icon = piece > 0 ? _Checkpoints[piece - 1] : null;
            AddPiece(bar, passed: piece < CurrentCheckPoint, icon);
            yield return AnimationDelay;
        }
        AddNumber(bar, TotalCheckPoints + 1);
    }

    static void AddNumber(UIAssigner bar, int number) =>
        Add(bar, 0).GetBelow<Text>(inactive: true)!.Value = $"{number}";

    static void AddPiece(UIAssigner bar, bool passed, PlayerTrigger? checkPoint)
    {
        var piece = Add(bar, 1).Get<UIAssigner>()!;
        piece._Images[0].Color = piece._Colors[passed ? 1 : 0];
        if (checkPoint?._checkPointMissionIcon is not { } icon) return;
        piece._Images[1].Object.Active = true;
        piece._Images[1].Sprite = icon;
        piece._Images[1].Object.LocalScale = new(checkPoint._checkPointMissionIconSize);
    }

    static SceneObject Add(UIAssigner bar, int part)
    {
        var copy = bar._SceneObjects[part].Clone(parent: bar._Transforms[0]);
        copy.Active = true;
        return copy;
    }
}
