namespace Brindle;

/// <summary>A weapon's look, with the points where hands take hold of it.</summary>
public sealed class HeldWeapon : Asset;
