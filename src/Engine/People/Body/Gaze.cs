namespace Brindle;

/// <summary>What a figure has in view, in its own space, and how much its head and its weapon follow.</summary>
struct Gaze
{
    public Vector3 Look, Aim;
    public float LookWeight, AimWeight;
}
