namespace QuillmoorGames;

public sealed class DateTimeConfig : Asset
{
    /// <summary>Any public time server that speaks SNTP.</summary>
    public string NtpServer = "time.cloudflare.com";

    /// <summary>Seconds to wait for its answer.</summary>
    public float Timeout = 5;
}
