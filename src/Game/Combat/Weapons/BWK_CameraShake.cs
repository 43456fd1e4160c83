/*
 * Sets a camera's noise to a given strength and tweens it down to zero, one tween at a time.
 */
namespace Brindle.Game;

/// <summary>Shakes a camera; the shaking fades away by itself.</summary>
public sealed class BWK_CameraShake : Component
{
    const float Frequency = 7;

    public VirtualCamera? vcam;

    Tween? fading;

    public bool isShaking => fading is { Done: false };

    public void ShakeCamera(float intensity, float time)
    {
        if (vcam is not { } camera || camera == null) return;
        fading?.Kill();
        camera.NoiseFrequency = Frequency;
        fading = camera.Tween(() => camera.NoiseAmplitude, value => camera.NoiseAmplitude = value, 0, time).From(intensity);
    }

    public void StopShake()
    {
        // The tween goes first, or its next step would overwrite the zero.
        fading?.Kill();
        vcam?.NoiseAmplitude = 0;
    }

    public void SetVCam(VirtualCamera? camera)
    {
        if (camera == null || camera == vcam) return;
        // Must precede the assignment, since it stills whichever camera vcam names.
        StopShake();
        vcam = camera;
    }
}
