namespace QuillmoorGames;

public enum CoarseValue { Low, Medium, High }

/// <summary>How much an event says about a player's worth.</summary>
public record struct ConversionValue
{
    public int FineValue;
    public CoarseValue _coarseValue;
    public bool LockWindow;
}
