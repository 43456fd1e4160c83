namespace QuillmoorGames;

/// <summary>What the player says when asked for a rating.</summary>
public enum RatingResponse { WillRate, WontRate, DontAskMeAgain }
