namespace Brindle;

/// <summary>A mesh put together from shaped parts.</summary>
public sealed class ModelAsset : Asset;
