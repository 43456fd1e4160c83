/*
 * Keeps a text under each key and passes it on to callbacks. Initialize takes the main service and
 * gives the keys of localizedTexts their callbacks; after that, OnLanguageChange looks the keys up
 * anew. Set must come before Subscribe or Unsubscribe, which log an error for an unknown key.
 */
namespace QuillmoorGames;

/// <summary>Fills texts by the keys of the game's languages. Others can follow a key, too.</summary>
public sealed class LocalizedView : LocalizedViewBase
{
    public Dictionary<string, Text> localizedTexts = [];

    readonly Dictionary<string, Subject<string>> subjects = [];

    protected override IEnumerable<Text?> Texts => localizedTexts.Values;

    protected override void Initialize()
    {
        localizer = Polyglot.MainService;
        foreach (var (key, text) in localizedTexts)
            Set(key, (_, value) =>
            {
                // Set starts a key without a translation at "", and that must not wipe out what
                // the text shows.
                if (value != "") text.Value = value;
            });
    }

    /// <summary>What isn't translated stays as it is.</summary>
    protected override void OnLanguageChange()
    {
        foreach (var (key, subject) in subjects)
            if (localizer!.TryGet(key, out var text)) subject.Value = text;
    }

    public void Set(string key, Subject<string>.SubscriptionCallback? callback = null)
    {
        // A key that is taken keeps its subject, and the new callback is dropped, not added.
        if (!subjects.TryAdd(key, new(localizer?.Get(key, "") ?? ""))) this.Warn($"{key} already exists.");
        else if (callback != null) subjects[key].Subscribe(callback);
    }

    public void Subscribe(string key, Subject<string>.SubscriptionCallback callback) => Find(key)?.Subscribe(callback);
    public void Unsubscribe(string key, Subject<string>.SubscriptionCallback callback) => Find(key)?.Unsubscribe(callback);

    public void Remove(string key)
    {
        if (!subjects.Remove(key)) this.Warn($"{key} does not exist.");
    }

    Subject<string>? Find(string key)
    {
        if (subjects.TryGetValue(key, out var subject)) return subject;
        this.Error($"{key} does not exist.");
        return null;
    }
}
