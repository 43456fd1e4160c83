using Brindle.Audio;
namespace Brindle;

/// <summary>What sounds go through. All groups pass "GlobalVolume" in the end.</summary>
public enum MixerGroup { Effects, Music, Interface }

/// <summary>The volumes of the whole game, and the pace at which it is heard.</summary>
public static class Mixer
{
    sealed class State
    {
        public readonly float[] Decibels = new float[names.Length];
        public float Speed = 1, Hush;
    }

    static readonly string[] names = [.. Enum.GetNames<MixerGroup>().Append("Global").Select(group => group + "Volume")];
    static readonly PerRun<State> state = new(() => new());

    /// <summary>In decibels: 0 as it is, -80 silent. The name is "GlobalVolume", or that of a group with "Volume", such as "MusicVolume".</summary>
    public static void Set(string name, float decibels)
    {
        if (Array.IndexOf(names, name) is >= 0 and var index) state.Value.Decibels[index] = decibels;
        else Log.Error($"The mixer has no '{name}'{Nearest.Hint(name, names)}");
    }

    public static float Get(string name) => Array.IndexOf(names, name) is >= 0 and var index ? state.Value.Decibels[index] : 0;

    /// <summary>
    /// Under 1 the world sounds slow: effects deeper and longer, music as if from afar, only the interface as always. For slow
    /// motion that doesn't use <see cref="Time.Scale"/>, which counts as well.
    /// </summary>
    public static float Speed { get => state.Value.Speed; set => state.Value.Speed = value; }

    /// <summary>By how many dB music steps back just now.</summary>
    internal static float Hush { get => state.Value.Hush; set => state.Value.Hush = value; }

    /// <summary>Time that stands still is a pause, not slow motion.</summary>
    internal static float Pace => Math.Clamp(Speed * (Time.Scale > 0 ? Time.Scale : 1), .1f, 1);

    internal static float Volume(MixerGroup group) => Level.Factor(state.Value.Decibels[(int)group]);
    internal static float GlobalVolume => Level.Factor(state.Value.Decibels[^1]);
}
