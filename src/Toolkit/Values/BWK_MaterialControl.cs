namespace Brindle.Toolkit;

/// <summary>Lets events colour models.</summary>
public sealed class BWK_MaterialControl : Component
{
    public enum Property { Tint, Glow }

    public Boned[] matSkin = [];
    public Model[] matMesh = [];

    /// <summary>What <see cref="ChangeMaterial"/> and <see cref="ChangeColor"/> colour; the other one is for <see cref="ChangeColorByName"/>.</summary>
    public Property materialName, materialColorName;
    public Color Color = Color.White;

    /// <summary>A model has one colour. Of a thing made of several, 0 is its own model, and the others follow as they stand below it.</summary>
    public int MaterialIndex;

    /// <summary>The colour in that strength, 0 is black.</summary>
    public void ChangeMaterial(float strength) => Paint(materialName, new(Color.R * strength, Color.G * strength, Color.B * strength, Color.A));
    public void ChangeColor() => Paint(materialName, Color);
    public void ChangeColorByName() => Paint(materialColorName, Color);
    public void SetColor(Color color) => Color = color;

    void Paint(Property property, Color color)
    {
        foreach (var person in matSkin)
            if (property == Property.Glow) person.Glow = color;
            else person.Tint = color;
        foreach (var model in matMesh.Select(mesh => mesh.Object.GetAllBelow<Model>(inactive: true).ElementAtOrDefault(MaterialIndex)).OfType<Model>())
            if (property == Property.Glow) model.Glow = color;
            else model.Tint = color;
    }
}
