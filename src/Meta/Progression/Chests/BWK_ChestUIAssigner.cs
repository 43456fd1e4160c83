namespace Brindle.Meta;

/// <summary>Of the chests' windows, for <see cref="BWK_ChestSystem"/>.</summary>
public sealed class BWK_ChestUIAssigner : TemplateParts;
