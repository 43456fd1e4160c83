using System.Diagnostics;
namespace Brindle.Tests;

/// <summary>The program as players get it: a fresh start in a real window, and a real mouse.</summary>
public class WindowTests
{
    const double Patience = 100;                        // seconds

    static bool HasStart(Picture screen) => IsOrange(screen[615, 270]);
    static bool HasContinue(Picture screen) => IsOrange(screen[360, 310]) && IsOrange(screen[445, 310]);
    static bool IsOrange((int Red, int Green, int Blue) colour) => colour is { Red: > 200, Green: > 110 and < 210, Blue: < 110 };

    /// <summary>Only then he sees how well he is.</summary>
    static bool IsAiming(Picture screen) => screen[50, 337] is { Red: > 180, Blue: > 180 } && screen[120, 337] is { Red: > 180, Blue: > 180 };

    static bool IsDrawn(Picture screen) => screen.Colours(60) > 50 && screen.Colours(Player.Height / 2) > 50;

    [Fact]
    public void The_first_level_is_won_with_the_mouse_and_pays()
    {
        Assert.SkipWhen(Player.Lacks != "", $"Nobody saw the game in its window, since {Player.Lacks} can't be found.");
        using var player = new Player("--quality", "0");
        void See(Func<Picture, bool> it, string what) => Assert.True(player.Sees(it, 30), $"There is no {what}.\n{player.Log}");

        See(HasStart, "start screen");
        See(IsDrawn, "harbour behind it");
        player.Click(556, 270);
        See(screen => !HasStart(screen) && IsDrawn(screen), "level");
        Win(player);
        See(HasContinue, "reward");
        player.Click(400, 310);
        See(HasStart, "next level");
    }

    /// <summary>Looks along the pier, line by line, and fires where the crosshair turns red.</summary>
    static void Win(Player player)
    {
        var (watch, x, step, line) = (Stopwatch.StartNew(), 0, 12, 15);
        while (!player.Log.Contains("LEVEL COMPLETED"))
        {
            Assert.True(watch.Elapsed.TotalSeconds < Patience, $"The level has no end.\n{player.Log}");
            player.Wait();
            var screen = player.Look();
            if (!IsAiming(screen)) x = 0;
            else if (screen[Player.Width / 2, Player.Height / 2] is not { Red: > 200, Green: < 70, Blue: < 70 })
            {
                if (Math.Abs(x + step) > 200)
                {
                    (step, line) = (-step, -line);
                    player.Move(0, -line);
                }
                player.Move(step, 0);
                x += step;
                continue;
            }
            player.Click();
            Thread.Sleep(300);
        }
    }
}
