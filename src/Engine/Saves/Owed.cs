namespace Brindle;

/// <summary>
/// What the player has earned and will be paid later: when he has chosen, or when a window closes. It is written down in the frame that
/// earns it and taken in the frame that pays it, and each frame is saved as a whole. So whenever a run ends, the next one finds here what
/// is still to be paid, and nothing is paid twice.
/// </summary>
public static class Owed
{
    const string Prefix = "Owed ";

    /// <summary>In place of what was owed for that reason.</summary>
    public static void Write(string reason, params IEnumerable<(string Reward, int Amount)> rewards)
    {
        Preferences.SetText(Prefix + reason, string.Join('\n', rewards.Where(one => one.Amount != 0).Select(one => $"{one.Amount} {one.Reward}")));
        Preferences.Flush();
    }

    /// <summary>For whoever pays it now. Nothing, if that was done before.</summary>
    public static List<(string Reward, int Amount)> Take(string reason)
    {
        var rewards = new List<(string, int)>();
        foreach (var line in Preferences.GetText(Prefix + reason).Split('\n'))
            if (line.Split(' ', 2) is [var amount, var reward] && int.TryParse(amount, out var number)) rewards.Add((reward, number));
        Preferences.Delete(Prefix + reason);
        Preferences.Flush();
        return rewards;
    }

    public static List<string> Reasons => [.. Preferences.Keys.Where(key => key.StartsWith(Prefix)).Select(key => key[Prefix.Length..])];
}
