namespace Brindle.Toolkit;

public enum OperationTypes { Ignore, Include }

[Flags]
public enum CheckTypes { None = 0, Tag = 1, Script = 2, Layer = 4 }

/// <summary>Says which objects concern others: all but those it names, or only those.</summary>
public sealed class BWK_Policy : Component
{
    public OperationTypes operation;

    /// <summary>What the names below are meant to be; one match is enough.</summary>
    public CheckTypes checkType = CheckTypes.Tag;
    public List<string> identifiers = [""];

    /// <summary>These pass through the collider on this object.</summary>
    public Collider[] IgnoreThisObject = [];

    protected override void OnEnabled()
    {
        if (IgnoreThisObject.Length == 0) return;
        if (Get<Collider>() is not { } own) Log.Warn($"{Object} has no collider that others could pass through.");
        else
            foreach (var collider in IgnoreThisObject) Physics.Ignore(collider, own);
    }

    /// <summary>Whether the policy turns an object away. Without one, all are welcome.</summary>
    public static bool Check(SceneObject item, BWK_Policy? policy) => policy != null && policy.Find(item);

    public bool Find(SceneObject item) => Matches(item) == (operation == OperationTypes.Ignore);

    bool Matches(SceneObject item) =>
        checkType.HasFlag(CheckTypes.Tag) && identifiers.Contains(item.Tag)
        || checkType.HasFlag(CheckTypes.Script) && item.Components.Any(component => identifiers.Contains(component.GetType().Name))
        || checkType.HasFlag(CheckTypes.Layer) && identifiers.Contains(item.LayerName);
}
