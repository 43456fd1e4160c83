namespace QuillmoorGames;

/// <summary>Which law protects the player's data.</summary>
public enum Area { Safe, EuropeEconomicArea, California }
