namespace Brindle;

public enum Substance { Concrete, Metal, Wood, Dirt, Glass, Flesh, Water }

/// <summary>What an object and all below it is made of: what flies off and how it sounds when it is hit. Without one, concrete.</summary>
[Short("matter")]
public sealed class Matter : Component
{
    public Substance Substance;

    public static Substance Of(SceneObject item)
    {
        for (var above = item; above is not null; above = above.Parent)
            if (above.Get<Matter>() is { } matter) return matter.Substance;
        return Substance.Concrete;
    }
}
