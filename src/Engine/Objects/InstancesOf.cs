namespace Brindle;

/// <summary>All types of component that are a T, or have it as their interface.</summary>
static class InstancesOf<T> where T : class
{
    static readonly List<ComponentType> types = [];
    static int looked;                                  // how many types were known when the list was made

    /// <summary>How many there are on active objects, though no more than 2 are counted, and any of them.</summary>
    public static (int Count, T? Any) Active
    {
        get
        {
            var (count, any) = (0, default(T));
            foreach (var type in Types)
            {
                if (type.Active.Count == 0) continue;
                (count, any) = (count + type.Active.Count, type.Active[0] as T);
                if (count > 1) return (2, any);
            }
            return (count, any);
        }
    }

    /// <summary>How many have ever been made.</summary>
    public static long Made
    {
        get
        {
            var made = 0L;
            foreach (var type in Types) made += type.Made;
            return made;
        }
    }

    static List<ComponentType> Types
    {
        get
        {
            if (looked == ComponentType.Known.Count) return types;
            looked = ComponentType.Known.Count;
            types.Clear();
            types.AddRange(ComponentType.Known.Where(type => type.Type.IsAssignableTo(typeof(T))));
            return types;
        }
    }
}
