namespace Brindle;

/// <summary>From where to where an image fills up. Around begins at the top and goes as the clock does.</summary>
public enum FillWay { Right, Left, Up, Down, Around }

/// <summary>Shows a look such as "panel", a sprite upon it, or what a camera sees; with none of them, a plain surface.</summary>
[Short("image"), Short("icon", nameof(Sprite))]
public sealed class Image : Element
{
    public Look? Look;
    public Sprite? Sprite;

    /// <summary>How much of it is shown, from 0 to 1.</summary>
    public float Fill = 1;
    public FillWay FillWay;

    /// <summary>The share of its height over which what a camera sees fades out below, such as a bust.</summary>
    public float Fading;

    /// <summary>Keeps the sprite's proportions within its place.</summary>
    public bool Whole = true;

    /// <summary>Makes its place as large as the sprite was drawn.</summary>
    public void NativeSize()
    {
        if (Sprite != null && Object.Place is { } place) place.Size = Sprite.Size;
    }

    internal override Vector2 Measure(float width) => Sprite?.Size ?? default;

    public Tween<float> FillTo(float fill, float seconds) => Tween(() => Fill, value => Fill = value, fill, seconds);
}
