namespace Brindle;

/// <summary>What one sees of a surface from nearby. From cloth on it is on people: clothes fold where they bend, skin has a face, and the steel of weapons is polished.</summary>
public enum Grain { None, Plaster, Stone, Wood, Metal, Brick, Cloth, Wool, Leather, Skin, Steel, Hair }
