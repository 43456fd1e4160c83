/*
 * Raises one array for each call, even an empty one, from which BWK_RaycastAreaSelector.Check can
 * tell that nothing is left to select.
 */
namespace Brindle.Toolkit;

/// <summary>Finds all colliders around a point.</summary>
public sealed class BWK_OverlapSphere : Component
{
    public float Radius = 1;
    public Layers? OnlyCollideThisLayers;
    public BWKEventColliderArray SelectedColliders;

    public void SelectRadius(Vector3 center) => SelectedColliders.Raise([.. Physics.Overlap(center, Radius, OnlyCollideThisLayers)]);
}
