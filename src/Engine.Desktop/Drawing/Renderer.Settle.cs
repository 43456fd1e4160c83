namespace Brindle.Desktop;

sealed partial class Renderer
{
    const int Worth = 40;                                       // models that make it worth the work, once a scene has its landscape
    const float FadeSeconds = 1;                                // in which a scene's first landscape gets its shade and lamplight

    const long Roomy = 200 << 20;                               // bytes, of which a level needs two thirds

    static readonly TimeSpan patience = TimeSpan.FromMilliseconds(3), unseen = TimeSpan.FromMilliseconds(30);           // of a frame, for what goes to the graphics card

    (Task Work, Landscape Land, List<Lamps.Lamp> Lamps)? settling;
    Scene? settled;
    bool landChanged = true, failed;                            // failed: this scene is drawn one by one, since another try would fail too
    float fresh;                                                // from 1 to 0 while it fades in

    /// <summary>Whether the picture has too few pixels for what is thin.</summary>
    static bool IsPlain => Quality.Level == 0;

    /// <summary>Merges what stands still, beside the game. Until that is done, everything is drawn one by one.</summary>
    void Settle()
    {
        fresh = MathF.Max(0, fresh - Time.RealDelta / FadeSeconds);
        lamps.Lit = 1 - MathF.Min(1, fresh);
        var arrived = !ReferenceEquals(settled, Scenes.Current);
        if (arrived)
        {
            Drop();                                             // of a scene that has gone
            failed = false;
        }
        if (settling is { } next)
        {
            if (next.Work.IsCompleted) Take(next.Work, next.Land, next.Lamps);
        }
        else if (!failed && (movers.Resting >= (arrived ? 1 : Worth) || lamps.Changed() || !arrived && land.Plain != IsPlain)) Merge(arrived);
        Curtain.IsLit = failed || ReferenceEquals(settled, Scenes.Current) && !float.IsInfinity(fresh);
    }

    void Merge(bool arrived)
    {
        settled = Scenes.Current;
        var next = new Landscape(Shown<Model>.All.Where(model => model.Object.Layer != hands && !Flies(model)), IsPlain);
        var lit = lamps.Steady();
        settling = (Task.Run(() => next.Build(lit)), next, lit);
        if (arrived) fresh = float.PositiveInfinity;            // until it is there
    }

    /// <summary>What has been thrown may be far off, and the landscape's cells reach as far as its models do.</summary>
    static bool Flies(Model model) => model.Object.GetAbove<Body>() is { } body && body.Velocity.LengthSquared() > 1;

    void Take(Task work, Landscape next, List<Lamps.Lamp> lit)
    {
        if (work.Exception is { } error)
        {
            Log.Error("Landscape", error);
            Drop();
            failed = true;
            fresh = 0; // lamps shine on what moves, as they would with it
            return;
        }
        if (!next.Upload(Curtain.Closed ? unseen : patience)) return;
        settling = null;
        land.Dispose();
        land = next;
        lamps.Settle(lit);
        landChanged = true;
        var first = float.IsInfinity(fresh);
        fresh = Curtain.Closed ? 0 : MathF.Min(1, fresh);
        lamps.Lit = 1 - fresh;
        if (first) Tidy();
    }

    /// <summary>Merging leaves much behind, which would stay for many levels. Only where nobody sees it is there time to give memory back.</summary>
    static void Tidy()
    {
        if (Curtain.Closed && GC.GetGCMemoryInfo().TotalCommittedBytes > Roomy) GC.Collect(2, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        else GC.Collect(2, GCCollectionMode.Forced, blocking: false);
    }

    void Drop()
    {
        settling?.Land.Dispose();
        settling = null;
    }
}
