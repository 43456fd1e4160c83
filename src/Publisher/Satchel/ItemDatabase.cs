namespace QuillmoorGames;

/// <summary>All that a player can own, whether the module has started or not.</summary>
public static class ItemDatabase
{
    public static IEnumerable<Item> GetItems() => Satchel.Config?.itemDatabase.Values.AsEnumerable() ?? [];

    public static List<T> Filter<T>(Func<T, bool>? predicate = null) where T : Item => [.. GetItems().OfType<T>().Where(predicate ?? (_ => true))];

    /// <summary>Null if there is none. One of another kind is an error of whoever asks.</summary>
    public static T? Find<T>(string id) where T : Item => (T?)Satchel.Config?.itemDatabase.GetValueOrDefault(id);
}
