namespace Brindle;

/// <summary>What one sees of a surface from nearby. From cloth on they are worn, and fold where people bend.</summary>
public enum Grain { None, Plaster, Stone, Wood, Metal, Brick, Cloth, Wool, Leather }
