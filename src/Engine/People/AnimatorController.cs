namespace Brindle;

/// <summary>What animators know and do: parameters, and layers of states with the ways between them.</summary>
public sealed class AnimatorController : Asset;
