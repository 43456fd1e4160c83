namespace Brindle.Desktop;

sealed partial class Renderer
{
    const int Soon = 10, Later = 60;                            // frames that a scene gets to put its things in place, and a lamp to stay as it is

    Scene? scene;
    int patience;
    (Task Work, Landscape Land, List<Lamps.Lamp> Lamps)? settling;
    bool landChanged = true;

    /// <summary>Merges what stands still in a new scene, beside the game. Until that is done, everything is drawn one by one.</summary>
    void Settle()
    {
        if (settling is { Work.IsCompleted: true }) Take();
        if (!ReferenceEquals(scene, Scenes.Current)) (scene, patience) = (Scenes.Current, Soon);
        else if (patience == 0 && lamps.Changed()) patience = Later;
        if (patience > 0 && settling == null && --patience == 0) Merge();
    }

    void Merge()
    {
        var next = new Landscape(Shown<Model>.All.Where(model => model.Object.Layer != hands));
        var lit = Shown<Light>.All.Select(Lamps.Lamp.Of).ToList();
        settling = (Task.Run(() => next.Build(lit)), next, lit);
    }

    void Take()
    {
        var (work, next, lit) = settling!.Value;
        settling = null;
        if (work.Exception is { } error)
        {
            Log.Error("Landscape", error);
            return;
        }
        land.Dispose();
        land = next;
        land.Finish();
        lamps.Settle(lit);
        landChanged = true;
    }
}
