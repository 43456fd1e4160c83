namespace QuillmoorGames;

/// <summary>Reports to one analytics service. It can be asked at any time: what comes before its start goes out after it.</summary>
public interface IAnalyticsService : IAsyncInitialize, IDataUser
{
    void Initialize();
    void SendCustom(string eventName, Dictionary<string, object>? parameters = null);
    bool Ready { get; }
}
