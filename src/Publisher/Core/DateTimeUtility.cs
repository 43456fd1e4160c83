namespace QuillmoorGames;

/// <summary>The time of day, which setting the computer's clock does not change once a time server has answered.</summary>
public static class DateTimeUtility
{
    public static DateTime UtcNow => Time.Utc;
}
