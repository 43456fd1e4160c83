namespace QuillmoorGames.Tests;

static class Run
{
    static Reachability network;

    /// <summary>Without these, the modules that send something wait for ever.</summary>
    public static readonly (string Path, string Text)[] Consent =
        [Config("PrivacyPolicyConfig", """{ "AutoInitialize": true, "Mode": "Webpage" }"""), Config("DataUsageConsentConfig", """{ "AutoInitialize": true }""")];

    static (string Path, string Text) Config(string name, string fields) => ($"assets/Config/{name}", $$"""{ "{{name}}": {{fields}} }""");

    /// <summary>Starts an empty scene with settings written in the test: ("MarqueeConfig", "{ ... }").</summary>
    public static void Start(Reachability network = Reachability.LocalNetwork, string? saves = null, params (string Name, string Fields)[] configs)
    {
        Network = network;
        Play.Start("{}", saves, [.. Consent, .. configs.Select(config => Config(config.Name, config.Fields))]);
        Play.Frame(2);
    }

    public static Reachability Network
    {
        set
        {
            network = value;
            App.FindReachability = () => network;
        }
    }

    /// <summary>What a logger wrote since the last time, without the name of the program.</summary>
    public static string[] Heard(string logger) =>
        [.. Play.Heard().Select(line => line.Split('\n')[0]).Where(line => line.Contains(logger + ": ")).Select(line => line.Replace(logger + ": ", ""))];
}
