namespace QuillmoorGames;

/// <summary>Runs the routines of all that is no component.</summary>
public sealed class RoutineManager : SingletonBehaviour<RoutineManager>;

public static partial class Extensions
{
    /// <summary>Lets the steps run as a routine that outlives all scenes.</summary>
    public static Routine Start(this IEnumerator<Wait> steps) => RoutineManager.Instance.Run(steps);
}
