namespace QuillmoorGames.MarqueeModule;

/// <summary>What analytics is told about an ad of this module; not the game analytics service's own <see cref="QuillmoorGames.AdAction"/>.</summary>
public enum AdAction { Unknown, Loaded, Shown, Watched, Aborted, Clicked, Requested }
