namespace Brindle;

/// <summary>Lines a track with copies of templates, by turns: lamps, palms, houses. They look along it.</summary>
public sealed class TrackRow : Component
{
    public Track Track;
    public List<Template> Templates = [];

    /// <summary>In metres: from one to the next, and how far to the right and up.</summary>
    public float Every = 20;
    public Vector2 Beside;

    /// <summary>In degrees.</summary>
    public float Turn;

    /// <summary>How far each strays from its place, in metres, so that a row doesn't look planted.</summary>
    public float Loose;

    /// <summary>In metres from the track's beginning; without an end, to the track's own.</summary>
    public float From;
    public float? To;

    protected override void OnCreated()
    {
        var stray = new Random(Templates.Count + (int)(Every * 10));
        float Some() => (stray.NextSingle() * 2 - 1) * Loose;
        var end = To ?? (float)Track.Length;
        for (var (i, at) = (0, From); at < end; at = From + ++i * Every)
        {
            var (position, way) = Track.At((at + Some()) / Track.Length);
            var along = Angles.Look(way with { Y = 0 });
            var item = Templates[i % Templates.Count].Make(parent: Object);
            item.Position = position + Vector3.Transform(new(Beside.X + Some(), Beside.Y, 0), along);
            item.Rotation = along * Angles.Turn(Turn + (Loose > 0 ? stray.Next(360) : 0));
        }
    }
}
