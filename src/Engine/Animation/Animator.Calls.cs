namespace Brindle;

public sealed partial class Animator
{
    readonly Dictionary<ClipCall, (Component On, Action Operation)[]> calls = [];
    Parts? parts;

    internal Heading Heading { get; } = new();

    /// <summary>Calls all components that have the operation, on the nearest object that has any.</summary>
    internal void Call(ClipCall call)
    {
        if (!Running) return;
        if (!calls.TryGetValue(call, out var operations) || Array.Exists(operations, found => found.On.Gone)) calls[call] = operations = Find(call);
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

    static Action? Bind(Component on, ClipCall call)
    {
        foreach (var operation in Operations.Of(on.GetType())[call.Operation])
        {
            var arguments = operation.GetParameters();
            if (call.Argument is not { } number)
            {
                if (arguments.Length == 0 && operation.ReturnType == typeof(void)) return operation.CreateDelegate<Action>(on);
            }
            else if (arguments is [{ ParameterType: var type }] && type == typeof(int) && operation.ReturnType == typeof(void))
            {
                var given = operation.CreateDelegate<Action<int>>(on);
                return () => given(number);
            }
        }
        return null;
    }
}
