namespace Brindle;

/// <summary>What makes an object on a canvas what it is. Its <see cref="Place"/> knows it.</summary>
public abstract class CanvasPart : Component
{
    protected override void OnEnabled() => (Object.Place ?? Object.Add<Place>()).Stale = true;

    protected override void OnDisabled()
    {
        if (Object.Place is { } place) place.Stale = true;
    }
}
