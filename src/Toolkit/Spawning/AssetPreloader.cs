namespace Brindle.Toolkit;

/// <summary>Reads all templates of a folder ahead, one after the other, so that nothing stops when the first of them is made.</summary>
public sealed class AssetPreloader : Component
{
    /// <summary>Below content/templates.</summary>
    public string preloadLabel = "";

    /// <summary>How far it is, from 0 to 1.</summary>
    public BWKEventFloat ProgressEvent;

    /// <summary>Whether all could be read.</summary>
    public BWKEventBool CompletionEvent;

    protected override void OnStarted() => DownloadAll();

    public void DownloadAll() => Run(StartDownload([.. Template.Paths(preloadLabel)]));

    IEnumerator<Wait> StartDownload(string[] paths)
    {
        var found = 0;
        foreach (var (i, path) in paths.Index())
        {
            var load = Template.Load(path);
            yield return load;
            if (load.Result != null) found++;
            ProgressEvent.Raise((i + 1f) / paths.Length);
        }
        CompletionEvent.Raise(found == paths.Length);
    }
}
