namespace Brindle;

/// <summary>Runs the game frame by frame. Whoever owns the window calls it, or a test.</summary>
public static class Loop
{
    static bool quitting;

    /// <summary>Counts the runs; see <see cref="PerRun{T}"/>.</summary>
    public static int Run { get; private set; }
    public static bool Running { get; private set; }
    internal static bool InFrame { get; private set; }
    public static bool Paused { get; private set; }
    public static bool Focused { get; private set; } = true;

    /// <summary>Here layout and drawing join: called once per frame.</summary>
    public static Action? Draw;

    public static void Start(Setup setup)
    {
        if (Running) Close();
        Run++;
        (Running, Paused, Focused, InFrame, quitting) = (true, false, true, false, false);
        using var inside = MainThread.Enter();
        Time.Start(setup.Clock);
        Chance.Seed(setup.Seed);
        Content.Open(setup.Content);
        Preferences.Open(App.DataFolder = setup.Saves);
        Downloads.Tidy();
        (App.FirstLevel, App.FirstWaypoint, App.Link) = (setup.Level, setup.Waypoint, setup.Link);
        StartUpAttribute.Run(Phase.Earliest);
        if ((setup.Scene ?? Content.Game.Scenes.FirstOrDefault()) is { } first) Scenes.Load(first);
    }

    /// <summary>One frame. This is the order that everything else is written against.</summary>
    public static void Frame()
    {
        InFrame = true;
        using var inside = MainThread.Enter();
        Time.Next();
        Input.Next();
        MainThread.Run();
        Loads.Run();                            // scenes and assets asked for in earlier frames
        Life.Now.Start();                       // OnStarted of all that is new, here and below
        Touch.Now.Run();                        // buttons that the player presses
        while (Time.NextStep())
        {
            Life.Now.Steps.Run();               // OnStep
            Simulation.Now.Step();              // contacts and triggers
            Routines.Resume(Moment.Step);
            Life.Now.Start();
        }
        Simulation.Now.Show(Time.Owed);
        Tweens.Run();
        Life.Now.Start();
        Life.Now.Frames.Run();                  // OnFrame
        Calls.Run();
        Routines.Resume(Moment.Frame);
        Life.Now.Followers.Run();               // OnFollow
        Life.Now.Bury();                        // what was destroyed goes
        Canvas.LayOut();
        Draw?.Invoke();
        Routines.Resume(Moment.EndOfFrame);
        Preferences.Tend();
        InFrame = false;
        if (quitting) Close();
    }

    /// <summary>Plays so many seconds on a <see cref="DrivenClock"/>, as fast as the processor can.</summary>
    public static void Advance(double seconds)
    {
        var clock = Time.Clock as DrivenClock ?? throw new InvalidOperationException("Only a DrivenClock can be advanced.");
        for (var frames = Math.Round(seconds / Time.Step); frames > 0 && Running; frames--)
        {
            clock.Advance(Time.Step);
            Frame();
        }
    }

    public static void Pause(bool paused)
    {
        if (Paused == paused) return;
        Paused = paused;
        using var inside = MainThread.Enter();
        Scenes.Tell(Callbacks.Pause);
        if (paused) Preferences.Flush();
    }

    public static void Focus(bool focused)
    {
        if (Focused == focused) return;
        Focused = focused;
        using var inside = MainThread.Enter();
        Scenes.Tell(Callbacks.Focus);
    }

    /// <summary>Ends the run, after the current frame if one is being played.</summary>
    public static void Quit()
    {
        quitting = true;
        if (!InFrame && Running) Close();
    }

    static void Close()
    {
        Focus(false);                           // whoever plans for the player's absence
        Running = false;
        using var inside = MainThread.Enter();
        Scenes.Tell(Callbacks.Quit);
        Scenes.Clear();
        Preferences.Close();                    // last: what is disabled above may still save something
    }
}
