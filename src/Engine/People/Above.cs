namespace Brindle;

/// <summary>The figure above an object, looked for again when the object comes to stand elsewhere.</summary>
struct Above
{
    SceneObject? parent;
    bool known;

    public Figure? Figure { get; private set; }

    /// <summary>Whether it is another one than before.</summary>
    public bool Look(SceneObject item)
    {
        if (known && ReferenceEquals(parent, item.Parent)) return false;
        var before = Figure;
        (parent, known, Figure) = (item.Parent, true, item.GetAbove<Figure>());
        return !ReferenceEquals(before, Figure);
    }
}
