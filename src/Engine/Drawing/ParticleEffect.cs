namespace Brindle;

/// <summary>How particles look and move.</summary>
public sealed class ParticleEffect : Asset;
