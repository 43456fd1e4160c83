namespace Brindle;

/// <summary>All colours, letterings and looks of the game: content/assets/styles/game.json.</summary>
public sealed class Styles : Asset;
