namespace Brindle.Toolkit;

/// <summary>Lets groups of objects pass through each other, with all that is below them.</summary>
public sealed class BWK_CollisionIgnore : Component
{
    public SceneObject[] Source = [], Target = [];
    public bool AwakeActive = true;

    protected override void OnCreated()
    {
        if (AwakeActive) IgnoreCollision();
    }

    public void IgnoreCollision()
    {
        foreach (var one in Colliders(Source))
            foreach (var other in Colliders(Target)) Physics.Ignore(one, other);
    }

    static IEnumerable<Collider> Colliders(SceneObject[] items) => items.SelectMany(item => item.GetAllBelow<Collider>());
}
