namespace QuillmoorGames;

public enum AdOpError { Unspecified, Load, Display, RevenueDuplicate }

/// <summary>Something that failed with an ad.</summary>
public sealed class AdErrorDTO
{
    /// <summary>The mediation service's error code.</summary>
    public string Reason = "";
    public AdOpError OpType;
}
