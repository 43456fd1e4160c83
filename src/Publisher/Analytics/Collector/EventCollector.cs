/*
 * Add turns each event into a dictionary and queues it, while the coroutine Run waits for Pace
 * seconds, looks at the consent and posts the whole queue as one JSON list, round after round.
 * Both work on the same queue, so events can arrive while a request is under way.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
namespace QuillmoorGames;

/// <summary>
/// Sends events in lists, every now and then, as long as the player allows it. What can't be sent is tried again with the next list;
/// when too much has gathered, the oldest goes.
/// </summary>
sealed class EventCollector(CollectorConfig config, ILog logger)
{
    const int Most = 500;

    /// <summary>
    /// NaN and the infinities are written as strings; by default the serializer throws on them.
    /// </summary>
    static readonly JsonSerializerOptions json = new() { NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals };

    readonly Queue<Dictionary<string, object?>> waiting = [];
    readonly string session = Guid.NewGuid().ToString();

    public void Add(string kind, Dictionary<string, object>? fields, params ReadOnlySpan<(string Name, object? Value)> facts)
    {
        var report = new Dictionary<string, object?> { ["kind"] = kind, ["time"] = DateTimeUtility.UtcNow, ["session"] = session, ["version"] = App.Version };
        foreach (var (name, value) in facts)
            if (value != null) report[name] = value is Enum ? $"{value}" : value;
        if (fields != null) report["fields"] = fields;
        waiting.Enqueue(report);
        if (waiting.Count > Most) waiting.Dequeue();
    }

    public IEnumerator<Wait> Run()
    {
        for (; ; )
        {
            yield return Wait.RealSeconds(config.Pace);
            if (waiting.Count == 0) continue;
            if (DataUsageConsentManager.GetConsent(config.ConsentTemplate) != UserResponse.Yes)
            {
                waiting.Clear();
                continue;
            }
            Dictionary<string, object?>[] list = [.. waiting];
            var request = Web.Post(config.Address, config.Key, JsonSerializer.Serialize(list, json));
            yield return Wait.Until(() => request.IsCompleted);
            // A failure leaves the queue as it is. After a success only reports from the sent list
            // go, compared by reference: if 3 were sent and 2 came in meanwhile, those 2 stay.
            if (!request.IsCompletedSuccessfully) logger.Warn($"{list.Length} events couldn't be sent: {request.Exception?.InnerException?.Message ?? "it took too long"}");
            else
                while (waiting.Count > 0 && list.Contains(waiting.Peek())) waiting.Dequeue();
        }
    }
}
