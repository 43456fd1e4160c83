/*
 * Remembers how the objects at some paths were put together, and lays poses over that. Apply
 * starts from the remembered values and not from the present ones, so calling it frame after frame
 * doesn't add up.
 */
namespace Brindle;

/// <summary>The things below an object that clips move: lids, wheels, panels.</summary>
sealed class Parts
{
    /// <summary>What is left as it was put together is where a clip counts from.</summary>
    readonly record struct Part(SceneObject Object, Vector3 At, Quaternion Turn, Vector3 Size, Place? Place, CanvasGroup? Group, Element? Element, float Alpha);

    readonly Part?[] parts;

    public Parts(SceneObject above, string[] paths)
    {
        // A path that isn't found keeps its slot as null, so that an index here still fits the
        // same index in a pose.
        parts = [.. paths.Select(path => (path == "" ? above : above.Find(path)) is { } item ? Remember(item) : (Part?)null)];
        foreach (var (path, part) in paths.Zip(parts)) if (part == null) Log.Error($"{above} has nothing called '{path}' for its clips to move");
    }

    static Part Remember(SceneObject item)
    {
        var (place, group, element) = (item.Get<Place>(), item.Get<CanvasGroup>(), item.Get<Element>());
        // With a Place the position is its flat At. Alpha comes from the group, else from the
        // element's colour, else it is 1.
        return new(item, place == null ? item.LocalPosition : new(place.At, 0), item.LocalRotation, item.LocalScale, place, group, element, group?.Alpha ?? element?.Color.A ?? 1);
    }

    public void Apply(Pose pose)
    {
        for (var i = 0; i < parts.Length; i++)
            if (parts[i] is { } part && part.Object != null) Apply(part, pose[i]);
    }

    static void Apply(in Part part, in Spot spot)
    {
        var at = part.At + spot.At;
        if (part.Place != null) part.Place.At = new(at.X, at.Y); else part.Object.LocalPosition = at;
        part.Object.LocalRotation = part.Turn * spot.Turn;
        part.Object.LocalScale = part.Size * spot.Size;
        // A group goes before the element. A remembered alpha of 0.8 under a spot's 0.5 shows as
        // 0.4.
        if (part.Group != null) part.Group.Alpha = part.Alpha * spot.Alpha;
        else if (part.Element != null) part.Element.Color = part.Element.Color with { A = part.Alpha * spot.Alpha };
    }
}
