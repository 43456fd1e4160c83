using System.Net.NetworkInformation;
namespace Brindle;

/// <summary>
/// Whether this machine has a network. Its system takes some milliseconds to tell, so another thread asks it, and each call gets the
/// answer to the one before.
/// </summary>
static class Network
{
    static volatile Reachability known;
    static Task? asking;

    public static Reachability Find()
    {
        if (asking == null) Ask();                      // the first answer has to be true
        if (asking is null or { IsCompleted: true }) asking = Task.Run(Ask);
        return known;
    }

    static void Ask()
    {
        try { known = NetworkInterface.GetIsNetworkAvailable() ? Reachability.LocalNetwork : Reachability.None; }
        catch (NetworkInformationException) { known = Reachability.LocalNetwork; }          // where it isn't told, trying is better
    }
}
