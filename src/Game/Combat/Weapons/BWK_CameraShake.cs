namespace Brindle.Game;

/// <summary>Shakes the camera for a moment.</summary>
public sealed class BWK_CameraShake : Component
{
    public VirtualCamera? vcam;

    public bool isShaking { get; private set; }

    public void ShakeCamera(float intensity, float time)
    {
        if (isShaking || vcam == null) return;
        isShaking = true;
        vcam.NoiseAmplitude = intensity;
        Call(nameof(StopShake), time);
    }

    public void StopShake()
    {
        isShaking = false;
        vcam?.NoiseAmplitude = 0;
    }

    public void SetVCam(VirtualCamera? camera)
    {
        if (camera == null || camera == vcam) return;
        if (isShaking) StopShake();
        vcam = camera;
    }
}
