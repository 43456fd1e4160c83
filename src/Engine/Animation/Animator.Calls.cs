/*
 * Lets a clip call operations by name on the components around its animator. Call looks up the
 * bound delegates for a ClipCall in a cache, and Find fills that cache by climbing from the
 * animator's own object through its parents. Bind turns a matching method into an Action with its
 * argument already inside, so reflection runs only on a search.
 */
namespace Brindle;

public sealed partial class Animator
{
    readonly Dictionary<ClipCall, (Component On, Action Operation)[]> calls = [];
    /// <summary>
    /// Step makes it on first need, and taking a controller drops it, since it is built from that
    /// controller's list of moved things.
    /// </summary>
    Parts? parts;

    internal Heading Heading { get; } = new();

    protected override void OnEnabled() => calls.Clear();           // it may have come below others

    /// <summary>Calls all components that have the operation, on the nearest object that has any.</summary>
    internal void Call(ClipCall call)
    {
        if (!Running) return;
        // An empty result is kept too, until the animator is enabled again.
        if (!calls.TryGetValue(call, out var operations) || Array.Exists(operations, found => found.On.Gone)) calls[call] = operations = Find(call);
        // An operation may remove a component that comes later in the list.
        foreach (var (on, operation) in operations)
            try { if (!on.Gone) operation(); }
            catch (Exception e) { Log.Error(on, e); }
    }

    (Component, Action)[] Find(ClipCall call)
    {
        for (var item = Object; item != null; item = item.Parent)
        {
            (Component, Action)[] found = [.. from component in item.Components where !ReferenceEquals(component, this)
                                              let operation = Bind(component, call) where operation != null select (component, operation)];
            if (found.Length > 0) return found;
        }
        return [];
    }

    /// <summary>An argument of 0 or 1 fits a switch as well.</summary>
    static Action? Bind(Component on, ClipCall call)
    {
        foreach (var operation in Operations.Of(on.GetType())[call.Operation])
        {
            var arguments = operation.GetParameters();
            // Overloads that return something or differ in argument count are passed over.
            if (operation.ReturnType != typeof(void) || arguments.Length != (call.Argument == null ? 0 : 1)) continue;
            if (call.Argument is not { } number) return operation.CreateDelegate<Action>(on);
            if (arguments[0].ParameterType == typeof(int)) return Give(operation.CreateDelegate<Action<int>>(on), number);
            if (arguments[0].ParameterType == typeof(bool)) return Give(operation.CreateDelegate<Action<bool>>(on), number != 0);
        }
        return null;
    }

    static Action Give<T>(Action<T> operation, T value) => () => operation(value);
}
