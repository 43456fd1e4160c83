namespace QuillmoorGames;

public enum VibrationType { Soft, Selection, Light, Medium, Rigid, Heavy }
public enum VibrationPreset { Warning, Error, Success }

/// <summary>One haptic of several, so many real seconds after the one before.</summary>
public readonly record struct VibrationSequence(VibrationType VibrationType, float Delay);
