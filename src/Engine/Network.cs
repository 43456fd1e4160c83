using System.Net.NetworkInformation;
namespace Brindle;

/// <summary>
/// Whether this machine has a network. Its system takes some milliseconds to tell, the first time many, so another thread asks it, and
/// each call gets the answer to the question before.
/// </summary>
sealed class Network
{
    Task<Reachability> asking = Task.Run(Ask);
    Reachability? known;

    public Reachability Find()
    {
        if (known == null || asking.IsCompleted) (known, asking) = (asking.Result, Task.Run(Ask));
        return known.Value;
    }

    static Reachability Ask()
    {
        try { return NetworkInterface.GetIsNetworkAvailable() ? Reachability.LocalNetwork : Reachability.None; }
        catch (NetworkInformationException) { return Reachability.LocalNetwork; }           // where it isn't told, trying is better
    }
}
