namespace Brindle.Game;

/// <summary>Tidies up what a scene no longer needs.</summary>
public sealed class EverythingUsefull : Component
{
    public SceneObject[] transforms = [];
    public Model[] meshRenderers = [];

    /// <summary>They stay where they are, without a parent.</summary>
    public void TransformNull() => Array.ForEach(transforms, item => item.Parent = null);
    public void MeshRendererDestroy() => Array.ForEach(meshRenderers, model => model.Destroy());
}
