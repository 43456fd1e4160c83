namespace Brindle.Toolkit;

/// <summary>Brings one thing after the other to the pointer, which holds it at once.</summary>
public sealed class SpawnerForDrag : Component
{
    public Template<DragPicked>[] Objects;

    /// <summary>How far before the camera, in metres.</summary>
    public float ScreenDepth = 10;
    public EventList SpawnObject;

    /// <summary>That was the last one.</summary>
    public EventList ObjectFinished;

    int IndexNumber;

    /// <summary>For <see cref="TouchInput.TouchDownPoint"/>.</summary>
    public void CreateObject(Vector3 touch)
    {
        if (IndexNumber >= Objects.Length || !Running || Camera.Main is not { } camera) return;
        var (from, direction) = camera.Ray(new(touch.X, touch.Y));
        Objects[IndexNumber++].Make(from + direction * ScreenDepth).ChangePicked(true);
        SpawnObject.Raise();
        if (IndexNumber == Objects.Length) ObjectFinished.Raise();
    }

    /// <summary>Begins with the first one again.</summary>
    public void ResetSettings() => IndexNumber = 0;
}
