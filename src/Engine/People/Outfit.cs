namespace Brindle;

/// <summary>What a person looks like.</summary>
public sealed class Outfit : Asset;
