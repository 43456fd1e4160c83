namespace QuillmoorGames;

/// <summary>Writes into the text beside it which version this is. Developers see the build as well: v1.0.0-98edea3.</summary>
public sealed class VersionTextManager : Component
{
    public byte _commitHashSizeLimit = 7;

    protected override void OnCreated()
    {
        if (Get<Text>() is not { } text) return;
        var commit = App.Development ? App.Commit[..Math.Min(App.Commit.Length, _commitHashSizeLimit)] : "";
        text.Value = $"v{App.Version}{(commit == "" ? "" : "-")}{commit}";
    }
}
