namespace Brindle.Toolkit;

/// <summary>One place in the pile of a <see cref="Stocker"/>. What stands there is seen while it is taken.</summary>
public sealed class StockChecker : Component
{
    public bool StockActive { get; internal set; }
}
