namespace Brindle;

/// <summary>Shows a mesh where its object stands.</summary>
[Short("model")]
public sealed class Model : Component
{
    public ModelAsset Asset;
    public Color Tint = Color.White;

    /// <summary>Light of its own, added to what falls on it.</summary>
    public Color Glow = Color.Black;
    public bool Shadow = true;

    /// <summary>Nobody ever comes near it: it needs neither shade in its corners nor a shadow.</summary>
    public bool Backdrop;

    /// <summary>Seen upside down in the water below it.</summary>
    public bool Mirrored;

    /// <summary>What the renderer knows of it.</summary>
    internal object? Drawn;

    protected override void OnEnabled() => Shown<Model>.All.Add(this);
    protected override void OnDisabled() => Shown<Model>.All.Remove(this);
}
