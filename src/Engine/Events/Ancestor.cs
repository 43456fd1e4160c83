namespace Brindle;

/// <summary>The nearest component of a type on an object or above it. It is looked for at each call, since what a template makes
/// is hung below now this and now that.</summary>
sealed record Ancestor(SceneObject Start, Type Type)
{
    public Component? Find()
    {
        for (var item = Start; item is not null; item = item.Parent)
            foreach (var component in item.Components)
                if (Type.IsInstanceOfType(component)) return component;
        return null;
    }
}
