namespace Brindle;

/// <summary>Keeps its object at a bone of the figure above it: hit zones, marks over heads, things on belts.</summary>
[Short("bone"), Order(-90)]
public sealed class BoneHolder : Component
{
    public Bone Bone;

    Figure? figure;

    protected override void OnEnabled()
    {
        figure = Object.GetAbove<Figure>();
        OnFollow();
    }

    protected override void OnFollow()
    {
        if (figure != null) Object.StandAt(figure.World(Bone));
    }
}
