namespace QuillmoorGames.Tests;

static class Run
{
    static Reachability network;

    /// <summary>Starts an empty scene with settings written in the test: ("MarqueeConfig", "{ ... }").</summary>
    public static void Start(Reachability network = Reachability.LocalNetwork, string? saves = null, params (string Name, string Fields)[] configs)
    {
        Network = network;
        Play.Start("{}", saves, [.. configs.Select(config => ($"assets/Config/{config.Name}", $$"""{ "{{config.Name}}": {{config.Fields}} }"""))]);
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
