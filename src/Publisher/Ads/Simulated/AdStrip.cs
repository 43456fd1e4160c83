namespace QuillmoorGames;

/// <summary>Stands where an ad would be that takes a part of the screen, so that one sees what it covers.</summary>
public sealed class AdStrip : Component
{
    public Place Strip;

    /// <summary>Names the ad.</summary>
    public Text? Label;

    /// <summary>In units of the canvas.</summary>
    public void Put(Anchor anchor, Vector2 at, Vector2 size, string name)
    {
        (Strip.Anchor, Strip.At, Strip.Size) = (anchor, at, size);
        Label?.Value = name;
    }
}
