namespace Brindle.Meta;

/// <summary>A model of a product. In content the name of its template is enough.</summary>
public sealed class StoreProductData
{
    /// <summary>The path of its template, by which it is asked for.</summary>
    public string productTemplateName = "";

    /// <summary>For stores that make their models themselves.</summary>
    public Template? productTemplate;

    /// <summary>How it stands below its parent, turned in degrees.</summary>
    public Vector3 spawnLocation, spawnRotation, spawnScale = Vector3.One;

    /// <summary>What its template's copies are called.</summary>
    string ModelName => Path.GetFileName(productTemplate?.Path ?? productTemplateName);

    internal bool IsMadeFromIt(SceneObject item) => item.Name == ModelName;

    internal void Place(SceneObject item) =>
        (item.LocalPosition, item.LocalRotation, item.LocalScale) = (spawnLocation, Angles.Turn(spawnRotation), spawnScale);
}
