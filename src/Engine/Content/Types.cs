using System.Reflection;
namespace Brindle;

/// <summary>The types that content can name, by their simple names: components and assets.</summary>
static class Types
{
    static readonly HashSet<Assembly> assemblies = Assemblies();

    /// <summary>Every type of the game, the engine's own included.</summary>
    public static readonly Type[] All = [.. assemblies.SelectMany(assembly => assembly.GetTypes())];

    static readonly Dictionary<string, Type[]> named = All
        .Where(type => !type.IsAbstract && !type.IsGenericType && (type.IsSubclassOf(typeof(Component)) || type.IsSubclassOf(typeof(Asset))))
        .GroupBy(type => type.Name).ToDictionary(types => types.Key, types => types.ToArray());

    /// <summary>Short keys for components: "model" stands for Model.</summary>
    static readonly Dictionary<string, (Type Type, string? Field)> shorts = All
        .SelectMany(type => type.GetCustomAttributes<ShortAttribute>().Select(mark => (mark.Key, type, mark.Field)))
        .ToDictionary(entry => entry.Key, entry => (entry.type, entry.Field));

    public static bool IsOurs(Type type) => assemblies.Contains(type.Assembly);

    /// <summary>The others are what else may stand there.</summary>
    public static Type Find(Data name, Type kind, params string[] others)
    {
        if (shorts.TryGetValue(name.Text, out var entry) && entry.Type.IsSubclassOf(kind)) return entry.Type;
        if (named.TryGetValue(name.Text, out var types))
        {
            if (types.Length > 1) throw new ContentException(name, $"{name} may be {string.Join(" or ", types.Select(type => type.FullName))}: rename one");
            if (types[0].IsSubclassOf(kind)) return types[0];
        }
        var known = named.Where(pair => pair.Value[0].IsSubclassOf(kind)).Select(pair => pair.Key);
        throw new ContentException(name, $"no {kind.Name.ToLower()} is called {name}" + Nearest.Hint(name.Text, [.. known, .. shorts.Keys, .. others]));
    }

    /// <summary>Which field a short key sets; null for the first.</summary>
    public static string? PlainField(Data key) => shorts.GetValueOrDefault(key.Text).Field;

    /// <summary>
    /// The program's own assemblies: all beside it that have its first name, whether its code refers to them or not. One that is a single
    /// file has none beside it: there, those that its code refers to.
    /// </summary>
    static HashSet<Assembly> Assemblies()
    {
        var ours = typeof(Types).Assembly.GetName().Name!.Split('.')[0];
        var files = Directory.EnumerateFiles(AppContext.BaseDirectory, ours + "*.dll").Order(StringComparer.Ordinal);
        HashSet<Assembly> found = [typeof(Types).Assembly, .. files.Select(file => Assembly.Load(AssemblyName.GetAssemblyName(file)))];
        if (found.Count == 1) Follow(Assembly.GetEntryAssembly()!);
        return found;

        void Follow(Assembly assembly)
        {
            if (!found.Add(assembly)) return;
            foreach (var name in assembly.GetReferencedAssemblies())
                if (name.Name!.StartsWith(ours)) Follow(Assembly.Load(name));
        }
    }
}
