namespace Brindle.Meta;

/// <summary>The line from a skill to one that follows it. It fills up when the first is learned.</summary>
public sealed class BWK_NodeSlider : Component
{
    public Slider slider;
    public Place? mainNode, childNode;

    /// <summary>Follows its nodes while they move.</summary>
    public bool updateInRuntime;

    protected override void OnStarted() => Link();

    protected override void OnFrame()
    {
        if (updateInRuntime) Link();
    }

    /// <summary>Runs between two nodes of one size, from edge to edge.</summary>
    internal void Link()
    {
        if (mainNode == null || childNode == null) return;
        var way = childNode.At - mainNode.At;
        var hidden = way * MathF.Min(mainNode.Size.X / MathF.Abs(way.X), mainNode.Size.Y / MathF.Abs(way.Y));      // half of it below each node
        var middle = mainNode.At + (new Vector2(.5f) - mainNode.Anchor.Point) * mainNode.Size;
        var place = Get<Place>()!;
        (place.Anchor, place.Pivot, place.At) = (mainNode.Anchor, new(0, .5f), middle + hidden / 2);
        place.Size = place.Size with { X = (way - hidden).Length() };
        Object.LocalRotation = Angles.Turn(new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X))));
    }
}
