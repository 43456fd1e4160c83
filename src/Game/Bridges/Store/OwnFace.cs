namespace Brindle.Game;

/// <summary>Gives pictures of the player the skin that he wears.</summary>
public sealed class OwnFace : Component
{
    public Outfit Face;

    public void Wear(ProductInfo skin)
    {
        if (skin.productInfo.sprite is { Portrait: [.., var face] }) Face.Instead = face;
    }
}
