namespace Brindle;

/// <summary>Moves the camera on its object to the virtual camera that is live.</summary>
[Order(1000)]
public sealed class CameraRig : Component
{
    /// <summary>Seconds from one virtual camera to the next; 0 cuts.</summary>
    public float Blend = .5f;

    public VirtualCamera? Live { get; private set; }
    public bool Blending { get; private set; }
}
