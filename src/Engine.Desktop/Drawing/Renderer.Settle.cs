namespace Brindle.Desktop;

sealed partial class Renderer
{
    const int Worth = 40;                                       // models that make it worth the work, once a scene has its landscape

    (Task Work, Landscape Land, List<Lamps.Lamp> Lamps)? settling;
    Scene? settled;
    bool landChanged = true;

    /// <summary>Merges what stands still, beside the game. Until that is done, everything is drawn one by one.</summary>
    void Settle()
    {
        if (settling is { Work.IsCompleted: true })
        {
            Take();
            return;                                             // what rests is counted anew first
        }
        if (settling != null) return;
        var fresh = !ReferenceEquals(settled, Scenes.Current);
        if (movers.Resting >= (fresh ? 1 : Worth) || lamps.Changed()) Merge();
    }

    void Merge()
    {
        settled = Scenes.Current;
        var next = new Landscape(Shown<Model>.All.Where(model => model.Object.Layer != hands && !Flies(model)));
        var lit = lamps.Steady();
        settling = (Task.Run(() => next.Build(lit)), next, lit);
    }

    /// <summary>What has been thrown may be far off, and the landscape's cells reach as far as its models do.</summary>
    static bool Flies(Model model) => model.Object.GetAbove<Body>() is { } body && body.Velocity.LengthSquared() > 1;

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
        GC.Collect(2, GCCollectionMode.Forced, blocking: false);            // merging leaves up to 300 MB behind, which would stay for many levels
    }
}
