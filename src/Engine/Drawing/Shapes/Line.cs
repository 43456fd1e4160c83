namespace Brindle;

/// <summary>
/// Something so thin that a picture with few pixels would show it as dots: a rope, a bar, or a joint between two boards. There, lines and
/// boards without gaps take the place of what they stand for.
/// </summary>
/// <param name="Facing">Of the surface that a joint lies on. What is round has none.</param>
/// <param name="Near">Whether it does so nearby.</param>
/// <param name="Far">Whether it does so from afar.</param>
readonly record struct Line(Vector3 From, Vector3 To, float Width, Color Color, Vector3 Facing, bool Near, bool Far);

/// <summary>What lines take the place of: threads everywhere, bars only from afar, and boards with their joints only nearby, since from afar they have none.</summary>
enum Thinness { None, Thread, Bar, Board }

/// <summary>A box that reaches to its neighbours, without bevels.</summary>
readonly record struct Board(Matrix4x4 Place, Vector3 Size, float Top, Paint Paint, float Detail);
