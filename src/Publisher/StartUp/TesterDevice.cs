/*
 * Compares the device's advertising id with a list of testers, and on a match turns on
 * App.Development, touches DebugPanel.Instance and calls found.
 */
namespace QuillmoorGames;

/// <summary>Opens the developers' tools on the devices of those who test the game.</summary>
[AddToLoggerConfig("TesterDevice")]
static class TesterDevice
{
    public static void Check(string[] testers, Action? found = null)
    {
        // Without testers the id isn't even asked for.
        if (testers.Length == 0) return;
        AdIdUtility.FetchAndDo(id =>
        {
            var known = !string.IsNullOrEmpty(id) && testers.Contains(id);
            LogManager.GetLogger(typeof(TesterDevice)).Debug(string.IsNullOrEmpty(id) ? "Ad ID is invalid." : known ? "Ad Id is in the testers list. Opening debug panel." : "Ad Id isn't in the testers list.");
            if (!known) return;
            // Set first, so that whatever the next two lines start already sees a development
            // build.
            App.Development = true;
            _ = DebugPanel.Instance;
            found?.Invoke();
        });
    }
}
