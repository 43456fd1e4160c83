namespace Brindle.Game;

public sealed partial class GManager
{
    /// <summary>The checkpoint offers a gun, and so counts for no chest.</summary>
    public bool tempGunOfferAvailable { get; private set; }
    public void AddExtraBullet() { }
}
