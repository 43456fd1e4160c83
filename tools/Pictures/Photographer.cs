using Brindle.Desktop;
using Brindle.Game;
using Brindle.Tests;
using Raylib_cs;
using StbImageWriteSharp;
namespace Brindle.Pictures;

/// <summary>Lets the gamer play, and takes a picture when there is something to see. Only what gets into a picture is drawn.</summary>
sealed class Photographer
{
    const double Talk = 8;                              // seconds until nobody explains anything any more
    const float Better = 1.2f;
    const int Frames = 12;                              // until everything is as sharp as it gets

    /// <summary>Of the gamer and his luck.</summary>
    static readonly int Seed = int.Parse(Environment.GetEnvironmentVariable("SEED") ?? "1");

    readonly IPart[] parts = [new Renderer(), new CanvasPainter()];
    readonly string folder;
    Gamer gamer = new();

    public Photographer(string folder)
    {
        this.folder = Directory.CreateDirectory(folder).FullName;
        Messages.Hear();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.InitWindow(0, 0, App.Name);           // as large as the screen
        Canvas.Fit(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        foreach (var part in parts) part.Load();
        (Log.Out, App.FindReachability) = (_ => { }, () => Reachability.LocalNetwork);
    }

    /// <summary>Begins anew, with a level's start screen.</summary>
    public void Start(string? level = null)
    {
        Loop.Start(new() { Clock = new DrivenClock(), Seed = Seed, Level = level });
        Quality.Level = 2;
        gamer = new(Seed) { Stays = level != null };
    }

    public void Watch(double seconds) => Loop.Advance(seconds);

    public void PlayUntil(Func<bool> there)
    {
        for (var end = Time.Real + 900; !there(); Loop.Advance(Time.Step))
        {
            if (Time.Real > end) throw new TimeoutException($"There is nothing to see in {Scenes.Current.Name}.");
            Loop.Draw = Curtain.Closed ? Draw : null;       // so a place's shade and lamplight are there when it opens
            if (!Curtain.IsLit) Thread.Sleep(20);           // they take as long as they do, and the clock here doesn't
            gamer.Act();
        }
    }

    /// <summary>Plays a level for a minute. Each picture takes the place of a poorer one.</summary>
    public void TakeBest(string name, string level, Func<bool> wanted)
    {
        Start(level);
        PlayUntil(() => Player is { IsZoomedIn: true });
        var (best, begun, aiming) = (0f, Time.Real + Talk, 0f);
        PlayUntil(() =>
        {
            aiming = Player is { IsZoomedIn: true, isLastBulletFired: false, CurrentBulletNumber: > 0 } ? aiming + Time.RealDelta : 0;
            if (Time.Real > begun && aiming > 1 && wanted() && Scenes.First<RadioView>() == null && Worth() is var worth && worth > best * Better)
            {
                best = worth;
                Take(name);
            }
            return GManager.instance.IsLevelCompleted || Time.Real > begun + 60;
        });
    }

    static PlayerManager? Player => GManager.Current is { HasPlayer: true } hub ? hub._playerManager : null;

    /// <summary>How much there is to see while he aims: people, near ones most.</summary>
    static float Worth()
    {
        var player = Player!;
        var eye = player._mainCamera;
        return GManager.instance._enemyLevelManager._allEnemyList.Where(enemy => !enemy._isDead && enemy.Object.ActiveInScene).Sum(enemy =>
        {
            var way = eye.Object.FromWorld(enemy.Head.Position);
            var aside = float.RadiansToDegrees(MathF.Atan2(new Vector2(way.X, way.Y).Length(), -way.Z)) / eye.FieldOfView;
            var seen = aside < .35f && Physics.Line(eye.Position, enemy.Head.Position, player.RedDotLayer) is var hit && (hit == null || hit.Value.Object.GetAbove<EnemyController>() == enemy);
            return seen ? (1 - aside) / (way.Length() * eye.FieldOfView) : 0;
        });
    }

    public void Take(string name)
    {
        Loop.Draw = Draw;
        for (var i = 0; i < Frames; i++)
        {
            Loop.Frame();                               // the clock stands still
            Thread.Sleep(80);                           // what is merged beside the game gets done
        }
        Loop.Draw = null;
        Save(name);
    }

    /// <summary>Plays on, and keeps some of the frames. Somebody else may play.</summary>
    public void Roll(int count, int every, Action<int>? player = null)
    {
        Take("00");
        for (var frame = 1; frame <= (count - 1) * every; frame++)
        {
            Loop.Draw = frame % every == 0 ? Draw : null;
            if (player != null) player(frame);
            else gamer.Act();
            Loop.Advance(Time.Step);
            if (frame % every == 0) Save($"{frame / every:00}");
        }
        Loop.Draw = null;
    }

    unsafe void Save(string name)
    {
        var image = Raylib.LoadImageFromScreen();
        using (var file = File.Create(Path.Combine(folder, name + ".jpg")))
            new ImageWriter().WriteJpg(image.Data, image.Width, image.Height, ColorComponents.RedGreenBlueAlpha, file, 88);
        Raylib.UnloadImage(image);
        Console.WriteLine(name);
    }

    void Draw()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        foreach (var part in parts) part.Draw();
        Rlgl.DrawRenderBatchActive();
        Raylib.SwapScreenBuffer();
    }
}
