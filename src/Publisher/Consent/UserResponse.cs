namespace QuillmoorGames;

/// <summary>What the player said about the use of data.</summary>
public enum UserResponse { Unknown, Yes, No }
