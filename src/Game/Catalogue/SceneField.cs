/*
 * Holds a scene's name and converts implicitly to and from string, so either fits where the other
 * is expected.
 */
namespace Brindle.Game;

/// <summary>A scene by its name.</summary>
public sealed class SceneField
{
    public string SceneName = "";

    public static implicit operator SceneField(string name) => new() { SceneName = name };
    public static implicit operator string(SceneField scene) => scene.SceneName;
    public override string ToString() => SceneName;
}
