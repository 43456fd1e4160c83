/*
 * Three public methods pick the targets, by distance, from the assigned list or by distance and
 * tag, and Push applies the same explosion to them from the position of the center.
 */
namespace Brindle.Toolkit;

/// <summary>Blows away what stands around a point.</summary>
public sealed class BWK_AddExplosionForce : Component
{
    const float Lift = 3;

    public float radius = 1, power = 10;
    public Collider[] colliders = [];
    public string TagSelection = "";

    public void AddExplosionForce(SceneObject center) => Push(center, Physics.Overlap(center.Position, radius));
    public void AddExplosionForceOnlyTheseColliders(SceneObject center) => Push(center, colliders);
    public void AddExplosionForceOnlyTag(SceneObject center) =>
        Push(center, Physics.Overlap(center.Position, radius).Where(collider => collider.Object.Tag == TagSelection));

    void Push(SceneObject center, IEnumerable<Collider> targets)
    {
        // Colliders without a body are skipped. The radius goes to Explode for the assigned
        // colliders too, though it didn't select them.
        foreach (var target in targets) target.Get<Body>()?.Explode(power, center.Position, radius, Lift);
    }

    public void SetRadius(float value) => radius = value;
    public void SetPower(float value) => power = value;
}
