namespace Brindle.Toolkit;

/// <summary>A spawner that makes each copy anew.</summary>
public sealed class BWK_Instantiate : Spawner
{
    private protected override SceneObject Make(Template template, Vector3 at, Quaternion? turn) => template.Make(at, turn);
    private protected override void Remove(SceneObject copy) => copy.Destroy();
}
