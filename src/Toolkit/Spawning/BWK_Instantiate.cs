/*
 * Spawner checks the template, calls Make and lists the copy; RemoveThem later hands each one that
 * still exists to Remove, which destroys it.
 */
namespace Brindle.Toolkit;

/// <summary>A spawner that makes each copy anew.</summary>
public sealed class BWK_Instantiate : Spawner
{
    private protected override SceneObject Make(Template template, Vector3 at, Quaternion? turn, SceneObject? parent)
    {
        var copy = template.Make(at, turn);
        if (parent != null) copy.Parent = parent;
        return copy;
    }

    private protected override void Remove(SceneObject copy) => copy.Destroy();
}
