namespace Brindle.Game;

/// <summary>Marks objects that another ad network once needed; scenes may still carry it.</summary>
public sealed class BWK_ApplovinIntegration : Component;
