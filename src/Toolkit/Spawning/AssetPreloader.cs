namespace Brindle.Toolkit;

/// <summary>Reads all templates of a folder ahead, one after the other, so that nothing stops when the first of them is made. What isn't there is downloaded.</summary>
public sealed class AssetPreloader : Component
{
    /// <summary>Below content/templates.</summary>
    public string preloadLabel = "preload";

    /// <summary>How far it is, from 0 to 1; told when it has grown by a tenth of what was told last.</summary>
    public BWKEventFloat ProgressEvent;

    /// <summary>Whether all could be read.</summary>
    public BWKEventBool CompletionEvent;

    protected override void OnCreated() => Object.Keep();
    protected override void OnStarted() => DownloadAll();

    public void DownloadAll() => Run(StartDownload());

    IEnumerator<Wait> StartDownload()
    {
        var download = Downloads.Fetch("templates/" + preloadLabel);
        var (found, told) = (0, 0f);
        while (!download.Done)
        {
            Tell(download.Progress);
            yield return Wait.Frame;
        }
        string[] paths = [.. Template.Paths(preloadLabel)];
        foreach (var (i, path) in paths.Index())
        {
            var load = Template.Load(path);
            yield return load;
            if (load.Result != null) found++;
            Tell((i + 1f) / paths.Length);
        }
        Log.Say("Download Completed : " + preloadLabel);
        CompletionEvent.Raise(found > 0 && found == paths.Length);

        void Tell(float now)
        {
            if (now <= told * 1.1f) return;
            Log.Say($"Download Progress: {now}");
            ProgressEvent.Raise(told = now);
        }
    }
}
