using System.Reflection;
namespace Brindle;

/// <summary>
/// What the game's thread spends its time on, for measurements; costs nothing unless somebody counts. Work within other work is
/// counted for itself alone.
/// </summary>
static class Spent
{
    [ThreadStatic] static Func<double>? clock;                  // only of the thread that counts
    [ThreadStatic] static Dictionary<string, double>? kinds;
    [ThreadStatic] static string? now;
    [ThreadStatic] static double since;

    /// <summary>From now on it is counted for this thread.</summary>
    public static void Count(Func<double> by) => (clock, kinds, now, since) = (by, [], "scripts", by());

    /// <summary>What came together since this was called last, by kind.</summary>
    public static Dictionary<string, double> Take()
    {
        Switch(now!);
        var all = kinds!;
        kinds = [];
        return all;
    }

    /// <summary>Until this is disposed of, time is spent on that.</summary>
    public static Turn On(string kind) => new(clock == null ? null : Switch(kind));

    /// <summary>The same for a component's own code.</summary>
    public static Turn On(Component component) => new(clock == null ? null : Switch(component.GetType().Name));

    /// <summary>The same for what listens to an event.</summary>
    public static Turn On(Delegate listener) => clock == null ? default : On(listener.Method);

    public static Turn On(MethodInfo operation) => new(clock == null ? null : Switch($"{operation.DeclaringType?.Name}.{operation.Name}"));

    static string Switch(string kind)
    {
        var (before, time) = (now!, clock!());
        kinds![before] = kinds.GetValueOrDefault(before) + time - since;
        (now, since) = (kind, time);
        return before;
    }

    public readonly ref struct Turn(string? before)
    {
        public void Dispose()
        {
            if (before != null) Switch(before);
        }
    }
}
