namespace QuillmoorGames;

/// <summary>Stands for the cloud services of the engine's maker.</summary>
static class CloudServices
{
    static readonly PerRun<StandIn> sdk = new(() => new(OutsideService.CloudServices));

    public static StandIn SDK => sdk.Value;

    /// <summary>Calls back with the state that they are in then.</summary>
    public static void Start(string environment, Action<CloudServicesState> started)
    {
        SDK.Hear("Start", environment);
        SDK.Answer(error => started(error == null ? CloudServicesState.Initialized : CloudServicesState.Uninitialized));
    }

    public static void SetExternalUserId(string id) => SDK.Hear("SetExternalUserId", id);
}

enum CloudServicesState { Uninitialized, Initializing, Initialized }
