using System.Globalization;
namespace QuillmoorGames;

/// <summary>A row of the debug panel. The category is the page it stands on; lower priorities stand higher.</summary>
public abstract class DebugOption(string name, string category, int sortPriority)
{
    public string Name => name;
    public string Category => category;
    public int SortPriority => sortPriority;
}

public sealed class DebugButton(string name, Action action, string category, int sortPriority) : DebugOption(name, category, sortPriority)
{
    public Action Action => action;
}

/// <summary>A value as it is now. With a way to set it, the panel lets it be changed.</summary>
public abstract class DebugValue(string name, string category, int sortPriority) : DebugOption(name, category, sortPriority)
{
    public abstract object? Value { get; }
    public string Text => Value is float or double ? $"{Value:0.###}" : $"{Value}";
    public abstract bool ReadOnly { get; }

    /// <summary>Takes what was typed, if it can be understood.</summary>
    public abstract void Set(string text);
}

public sealed class DebugValue<T>(string name, Func<T> getter, Action<T>? setter, string category, int sortPriority) : DebugValue(name, category, sortPriority)
{
    public override object? Value => getter();
    public override bool ReadOnly => setter == null;

    public override void Set(string text)
    {
        try { setter?.Invoke((T)Convert.ChangeType(text, typeof(T), CultureInfo.InvariantCulture)); }
        catch (Exception e) when (e is FormatException or OverflowException) { }
    }
}
