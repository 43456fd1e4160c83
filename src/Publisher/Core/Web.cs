namespace QuillmoorGames;

/// <summary>Gets texts from the network, and opens pages. Nobody is made to wait for it: whoever asks gives up in time.</summary>
static class Web
{
    const int LongestAnswer = 1 << 20;
    static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    /// <summary>Tests replace it.</summary>
    public static Func<string, Task<string>> Fetch { get; set; } = FetchInSafety;

    static async Task<string> FetchInSafety(string address)
    {
        using var client = Open(address);
        return await client.GetStringAsync(address);
    }

    static HttpClient Open(string address) => IsSafe(address) ? new() { Timeout = patience, MaxResponseContentBufferSize = LongestAnswer }
        : throw new ArgumentException($"'{address}' is no https address");

    /// <summary>In the player's browser.</summary>
    public static void OpenPage(string address) => TryOpenPage(address);

    /// <summary>Refuses everything but web pages.</summary>
    public static bool TryOpenPage(string address)
    {
        var safe = IsSafe(address);
        if (safe) App.OpenPage(address);
        else Log.Error($"'{address}' is no https address");
        return safe;
    }

    static bool IsSafe(string address) => Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme == Uri.UriSchemeHttps;

    /// <summary>Ends with the request, or when its time is over.</summary>
    public static Wait For(Task request, double seconds)
    {
        var end = Time.Real + seconds;
        return Wait.Until(() => request.IsCompleted || Time.Real >= end);
    }
}
