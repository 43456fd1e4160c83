namespace Brindle;

/// <summary>What one sees of a surface from nearby.</summary>
public enum Grain { None, Plaster, Stone, Wood, Metal, Brick }
