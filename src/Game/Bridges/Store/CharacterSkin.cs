namespace Brindle.Game;

/// <summary>Gives a character one of several colours, and the scarf that goes with it.</summary>
public sealed class CharacterSkin : Component
{
    public Figure _skinnedMeshRenderer;

    /// <summary>The paint of his clothes that changes.</summary>
    public string Paint = "top";
    public Color[] _materials = [];

    /// <summary>The scarf that goes with each of the colours.</summary>
    public SceneObject[] Scarf = [];

    public int SelectIndex { get; set; }

    protected override void OnStarted()
    {
        SelectIndex = Chance.Source.Next(_materials.Length);
        ChangeColor();
    }

    public void ChangeColor()
    {
        if (SelectIndex < _materials.Length) _skinnedMeshRenderer.Repaint(Paint, _materials[SelectIndex]);
        foreach (var (i, scarf) in Scarf.Index()) scarf.Active = i == SelectIndex;
    }
}
