using QuillmoorGames;
namespace Brindle.Meta;

/// <summary>Finds quests' descriptions among the game's translated texts, by the quests' names. It has no answer for those that aren't there.</summary>
public sealed class TranslateBridge : Component
{
    public EventList<string> OnTranslate;

    /// <summary>The text that will show it is told as well, since others may want to change its font.</summary>
    public void Translate(string key, Text text)
    {
        if (Polyglot.MainService is { } texts && texts.TryGet(key, out var found)) OnTranslate.Raise(found);
    }
}
