namespace QuillmoorGames;

public enum CoarseValue { Low, Medium, High }

/// <summary>How much an event says about a player's worth.</summary>
public struct ConversionValue
{
    public int FineValue;
    public CoarseValue _coarseValue;
    public bool LockWindow;

    public readonly string CoarseValue => _coarseValue.ToString().ToLowerInvariant();

    public override readonly string ToString() => $"{FineValue};{CoarseValue};{LockWindow}";
}
