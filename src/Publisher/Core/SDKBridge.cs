namespace QuillmoorGames;

/// <summary>Starts what comes from outside and always needs the network.</summary>
public abstract class SDKBridge<TSDKBridge> : AsyncInitializer where TSDKBridge : SDKBridge<TSDKBridge>, new()
{
    static readonly PerRun<TSDKBridge> instance = new(() => new());

    public static TSDKBridge Instance => instance.Value;

    protected sealed override FailureReason? FindObstacle()
    {
        if (InternetConnectionManager.NetworkReachability != Reachability.None) return null;
        Logger.Info("App is offline, will initialize again after being online.");
        return FailureReason.NoInternet;
    }
}
