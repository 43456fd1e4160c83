namespace Brindle;

/// <summary>Groups that sounds go through: "Effects", "Music", "Interface". All pass "GlobalVolume" in the end.</summary>
public static class Mixer
{
    static readonly PerRun<Dictionary<string, float>> levels = new(() => []);

    /// <summary>In decibels: 0 as it is, -80 silent. The name is that of a group with "Volume", or "GlobalVolume".</summary>
    public static void Set(string name, float decibels) => levels.Value[name] = decibels;
    public static float Get(string name) => levels.Value.GetValueOrDefault(name);
}
