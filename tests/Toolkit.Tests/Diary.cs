/*
 * Logs the owner's name, then a space and the value if an event passes one; fractions keep up to
 * three decimals.
 */
namespace Brindle.Tests;

/// <summary>Writes down what events tell it.</summary>
public sealed class Diary : Component
{
    public void Note() => Log.Say(Object.Name);
    public void Note(int value) => Log.Say($"{Object.Name} {value}");
    public void Note(float value) => Log.Say($"{Object.Name} {value:0.###}");
    public void Note(SceneObject item) => Log.Say($"{Object.Name} {item.Name}");
    public void Note(string text) => Log.Say($"{Object.Name} {text}");
}
