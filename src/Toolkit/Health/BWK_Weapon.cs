namespace Brindle.Toolkit;

/// <summary>How hard something hits.</summary>
public sealed class BWK_Weapon : Asset
{
    public int Attack;
}
