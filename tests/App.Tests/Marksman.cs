using System.Diagnostics;
using Brindle;
using Brindle.Game;
using Brindle.Tests;

/// <summary>.NET calls it in the game's own process, before the game starts, where DOTNET_STARTUP_HOOKS names this assembly.</summary>
static class StartupHook
{
    public static void Initialize() => new Thread(() =>
    {
        while (!Loop.Running) Thread.Sleep(10);
        new Marksman().Join();
    })
    { IsBackground = true }.Start();
}

namespace Brindle.Tests
{
    /// <summary>
    /// The gamer of the playthrough at a real mouse. It knows where enemies are, as a program that only sees the screen couldn't, but
    /// whatever it does goes through the window system.
    /// </summary>
    sealed class Marksman : Gamer
    {
        bool done;                                      // it has just done something that can't be seen yet
        Vector2 rest;                                   // of a pixel, that the mouse is still to go

        public void Join() => MainThread.Post(() =>
        {
            Join();
            done = !done;
            if (done && (Input.Captured || GManager.Current is { IsLevelFailed: true })) Act();
        });

        /// <summary>Quicker than any frame, which the game has to notice all the same.</summary>
        protected override void Press(Key key) => Do(Button(key) is { } button ? ["click", button] : ["key", Name(key)]);
        protected override void Release(Key key) { }

        protected override void MoveTo(Vector2 point)
        {
            var pixel = new Vector2(Player.Width / 2 + point.X * Player.Height / Canvas.Height, Player.Height / 2 - point.Y * Player.Height / Canvas.Height);
            Do("mousemove", $"{pixel.X:0}", $"{pixel.Y:0}");
        }

        protected override void MoveBy(Vector2 way)
        {
            rest += way;
            var pixels = Vector2.Round(rest);
            rest -= pixels;
            if (pixels != default) Do("mousemove_relative", "--", $"{pixels.X:0}", $"{-pixels.Y:0}");
        }

        static string? Button(Key key) => key switch { Key.MouseLeft => "1", Key.MouseMiddle => "2", Key.MouseRight => "3", _ => null };
        static string Name(Key key) => key == Key.Enter ? "Return" : key == Key.Escape ? "Escape" : key.ToString().ToLower();

        static void Do(params string[] does)
        {
            using var hand = Process.Start("xdotool", does);
            hand.WaitForExit();
        }
    }
}
