/*
 * Checks what the player's data say about the first session and about updates, by initializing
 * once and then, for a later run, putting an older version in place and calling CheckVersion.
 */
namespace QuillmoorGames.Tests;

public class PlayerDataTests
{
    /// <summary>
    /// Versions are compared by number and not as text: 1.10.0 is newer than 1.2.0, and 1.2 is
    /// older than 1.2.0. A lone "2" counts as no update. With null, CheckVersion isn't called.
    /// </summary>
    [Theory]
    [InlineData(null, "", true, false, null)]
    [InlineData("1.2.0", "1.10.0", false, true, "1.2.0")]
    [InlineData("1.2", "1.2.0", false, true, "1.2")]
    [InlineData("1.2.0", "1.2.0", false, false, null)]
    [InlineData("1.2.0", "1.1.9", false, false, null)]
    [InlineData("1.2.0", "2", false, false, null)]
    public void Knows_the_first_session_and_updates(string? before, string now, bool first, bool updated, string? previous)
    {
        Run.Start();
        Assert.False(PlayerData.TryGetFirstSession(out _));
        PlayerDataManager.Instance.Initialize();
        if (before != null)                             // the next run, as it were
        {
            PlayerDataManager.Set("AppVersion", before);
            PlayerData.FirstSession = false;
            PlayerData.CheckVersion(now);
        }
        Assert.Equal((first, updated, previous), (PlayerData.FirstSession, PlayerData.IsGameUpdated, PlayerData.PreviousVersion));
        // Even in the very first session the saved value is not true, though the property still
        // is.
        Assert.Equal((1ul, false), (PlayerData.Level, PlayerDataManager.Get("FirstSession", false)));
    }
}
