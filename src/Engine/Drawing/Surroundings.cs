namespace Brindle;

/// <summary>The hour and weather of a place: sun, sky, fog and grading. A scene names one in its <see cref="SceneLook"/>.</summary>
public sealed class Surroundings : Asset;
