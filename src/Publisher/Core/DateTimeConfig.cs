namespace QuillmoorGames;

public sealed class DateTimeConfig : Asset
{
    /// <summary>Any time server that speaks SNTP. Without one nobody is asked, and the computer's clock counts.</summary>
    public string NtpServer = "";

    /// <summary>Seconds to wait for its answer.</summary>
    public float Timeout = 5;
}
