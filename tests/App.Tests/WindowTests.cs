namespace Brindle.Tests;

/// <summary>The program as players get it: a fresh start in a real window, with a real mouse.</summary>
public class WindowTests
{
    static bool HasStart(Picture screen) => IsOrange(screen[615, 270]);

    /// <summary>How far down the button of the win page stands, which depends on its rows; 0 while there is none. The page beside it is dark: in a harbour, much else is orange.</summary>
    static int Continue(Picture screen) => Enumerable.Range(200, 140).LastOrDefault(y => IsOrange(screen[360, y]) && IsOrange(screen[445, y]) && screen[300, y] is { Red: < 50, Green: < 50 });

    static bool IsOrange((int Red, int Green, int Blue) colour) => colour is { Red: > 200, Green: > 110 and < 210, Blue: < 110 };

    /// <summary>The heart beside the marksman's health is there while he aims.</summary>
    static bool HasHeart(Picture screen) => screen[22, 315] is { Red: > 200, Green: < 130, Blue: < 130 };
    static bool IsDrawn(Picture screen) => screen.Colours(60) > 50 && screen.Colours(Player.Height / 2) > 50;

    [Fact]
    public void The_first_level_is_won_with_a_mouse_and_pays()
    {
        Assert.SkipWhen(Player.Lacks != "", $"Nobody saw the game in its window, since {Player.Lacks} can't be found.");
        using var player = new Player("--quality", "0");
        void See(Func<Picture, bool> it, string what, double within = 30) => Assert.True(player.Sees(it, within), $"There is no {what}.\n{player.Log}");

        See(screen => HasStart(screen) && IsDrawn(screen), "start screen");
        player.Click(556, 270);
        See(screen => HasHeart(screen) && !HasStart(screen) && IsDrawn(screen), "fight");
        See(_ => player.Log.Contains("LEVEL COMPLETED"), "end of the level", within: 100);
        See(screen => Continue(screen) > 0, "reward");
        Thread.Sleep(1000);                             // until it has come in
        player.Click(400, Continue(player.Look()) - 10);
        See(HasStart, "next level");
    }
}
