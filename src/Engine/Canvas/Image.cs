namespace Brindle;

public enum FillWay { Right, Left, Up, Down, Around }

/// <summary>Shows a sprite or a look such as "panel"; with neither, a plain surface.</summary>
[Short("image")]
public sealed class Image : Element
{
    public Sprite? Sprite;

    /// <summary>One of the looks in the styles.</summary>
    public string Look = "";

    /// <summary>How much of it is shown, from 0 to 1.</summary>
    public float Fill = 1;
    public FillWay FillWay;

    /// <summary>Keeps the sprite's proportions within its place.</summary>
    public bool Whole = true;

    /// <summary>Makes its place as large as the sprite was drawn.</summary>
    public void NativeSize() { }

    public Tween<float> FillTo(float fill, float seconds) => Tween(() => Fill, value => Fill = value, fill, seconds);
}
