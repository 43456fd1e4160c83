namespace Brindle;

/// <summary>What one sees of a surface from nearby. From cloth on it is on people: clothes fold where they bend, and skin has a face.</summary>
public enum Grain { None, Plaster, Stone, Wood, Metal, Brick, Cloth, Wool, Leather, Skin }
