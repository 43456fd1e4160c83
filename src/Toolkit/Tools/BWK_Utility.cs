namespace Brindle.Toolkit;

/// <summary>A configuration that is found by its type.</summary>
public abstract class BWK_Config : Asset;

public static class BWK_Utility
{
    const string Prefix = "BWK_";

    /// <summary>The one asset of its type, BWK_ItemPrices from Config/ItemPrices; null if there is none.</summary>
    public static T? LoadConfig<T>() where T : Asset
    {
        var name = typeof(T).Name;
        return Assets.Get<T>("Config/" + (name.Length > Prefix.Length && name.StartsWith(Prefix, StringComparison.Ordinal) ? name[Prefix.Length..] : name));
    }

    /// <summary>Time left: 01:59:30, and with days before it from one on: 6d 01:59:30.</summary>
    public static string Clock(int seconds) => (seconds < 86400 ? "" : $"{seconds / 86400}d ") + $"{seconds / 3600 % 24:D2}:{seconds / 60 % 60:D2}:{seconds % 60:D2}";
}
