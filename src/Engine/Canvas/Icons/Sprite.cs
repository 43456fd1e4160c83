namespace Brindle;

/// <summary>A picture for the canvas: an icon made of shapes, a look from the styles, or a model seen by a camera of its own.</summary>
public sealed class Sprite : Asset
{
    /// <summary>From back to front, on a field of 64 x 64.</summary>
    public List<Layer> Layers = [];
    public Look? Look;
    public ModelAsset? Model;
    public HeldWeapon? Weapon;

    /// <summary>A person in these outfits, from the chest up and from the front. The last one is his face.</summary>
    public Outfit[] Portrait = [];

    /// <summary>From where a model, weapon or person is seen, in degrees: its turn, and from how high.</summary>
    public float Turn = 24, Above = 9;

    /// <summary>As it was drawn, in units.</summary>
    public Vector2 Size = new(64, 64);

    internal const float Field = 64;

    /// <summary>Whether it is drawn from the game's own models.</summary>
    internal bool IsModel => Model != null || Weapon != null || Portrait.Length > 0;

    /// <summary>Whose face is seen now: with another one it is another picture.</summary>
    internal Outfit? Face => Portrait is [.., var face] ? face.Instead ?? face : null;

    internal Mesh PortraitWith(Outfit face) => Tailor.Sew(Portrait.SkipLast(1).Append(face).Select(outfit => (outfit.Wears, outfit.Paints))).Result;

    /// <summary>Whether it takes the colour of the text beside it.</summary>
    internal bool IsInk => Layers.Exists(layer => layer.IsInk);

    /// <summary>Its layers as a square picture, red, green, blue and alpha, with the colours multiplied by the alpha.</summary>
    internal byte[] Draw(int pixels)
    {
        var picture = new byte[pixels * pixels * 4];
        Parallel.For(0, pixels, y =>
        {
            for (var x = 0; x < pixels; x++)
            {
                var color = Vector4.Zero;
                foreach (var layer in Layers) color = layer.Over(color, new Vector2(x + .5f, y + .5f) * Field / pixels, pixels / Field);
                color = Vector4.Clamp(color, default, Vector4.One) * 255 + new Vector4(.5f);
                var at = (y * pixels + x) * 4;
                (picture[at], picture[at + 1], picture[at + 2], picture[at + 3]) = ((byte)color.X, (byte)color.Y, (byte)color.Z, (byte)color.W);
            }
        });
        return picture;
    }
}
