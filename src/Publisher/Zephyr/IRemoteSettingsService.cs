/*
 * Lets Zephyr start a source of remote values and query it by field type and key.
 */
namespace QuillmoorGames;

/// <summary>Knows remote values.</summary>
public interface IRemoteSettingsService : IAsyncInitialize
{
    void Initialize();
    bool Ready { get; }
    object? GetValue(Type fieldType, string key);
}
