/*
 * Checks how a QualityChooser trades level and scale for speed, on a driven clock that pretends
 * each frame took so long. Play lets that time depend on the level and scale chosen so far, so the
 * chooser feels its own decisions, while Pass keeps it fixed. Both advance the clock, run a frame,
 * set Input.Captured and then let the chooser measure, in that order. Quality.Level, Time and
 * Input are static, so what one step leaves there is where the next one starts.
 */
using Brindle.Desktop;
namespace Brindle.Tests;

public class QualityTests
{
    readonly DrivenClock clock = new();
    readonly QualityChooser chooser = new(software: false, display: () => 60);

    public QualityTests()
    {
        Log.Out = _ => { };
        Loop.Start(new() { Content = Directory.CreateTempSubdirectory().FullName, Clock = clock });
    }

    /// <summary>Somebody fights for so long on a machine that takes so many milliseconds to draw all there is.</summary>
    void Play(double milliseconds, double seconds)
    {
        for (var end = Time.Real + seconds; Time.Real < end;)
        {
            // This is 1 at level 2 and scale 1.5, so the milliseconds are the cost of the full
            // picture. Of 33, scale 1 leaves 33 / 2.25 = 14.7, which fits into a sixtieth of a
            // second. 55 would still need 24.4 there, and gets down to 16.3 only at level 1.
            var work = (Quality.Level + 1) / 3.0 * chooser.Scale * chooser.Scale / 2.25;
            clock.Advance(Math.Max(1 / 60.0, milliseconds / 1000 * work));             // no display shows more
            Loop.Frame();
            Input.Captured = true;
            chooser.Measure(busy: false, hidden: false);
        }
    }

    [Theory]
    [InlineData(14, 2, 1.5f)]
    [InlineData(21, 2, 1.25f)]                          // 48 frames a second would do, but not feel right
    [InlineData(33, 2, 1f)]
    [InlineData(55, 1, 1f)]
    public void The_picture_is_as_sharp_as_there_is_time_for(double milliseconds, int level, float scale)
    {
        Play(milliseconds, 12);
        Assert.Equal((level, scale), (Quality.Level, chooser.Scale));
    }

    [Fact]
    public void What_was_left_out_for_a_moment_comes_back()
    {
        Play(milliseconds: 30, seconds: 5);
        Assert.True(chooser.Scale < 1.5f);
        Play(milliseconds: 12, seconds: 20);
        Assert.Equal(1.5f, chooser.Scale);

        Play(milliseconds: 55, seconds: 8);
        Assert.Equal(1, Quality.Level);
        Play(milliseconds: 12, seconds: 20);
        Assert.Equal(1, Quality.Level);                 // another level would hold up the fight
        chooser.Measure(busy: false, hidden: true);
        Assert.Equal(2, Quality.Level);
    }

    [Fact]
    public void Without_a_graphics_card_menus_are_sharper_than_fights()
    {
        // Hides the field of the same name, so Pass measures with this one.
        var chooser = new QualityChooser(software: true, display: () => 60);
        void Pass(int milliseconds, bool fighting, int frames = 400)
        {
            for (var i = 0; i < frames; i++)
            {
                clock.Advance(milliseconds / 1000.0);
                Loop.Frame();
                Input.Captured = fighting;
                chooser.Measure(busy: false, hidden: false);
            }
        }
        Pass(60, fighting: false);
        Assert.Equal(1, chooser.Scale);                 // few frames are better than few pixels there
        Pass(60, fighting: true);
        Assert.Equal(.5f, chooser.Scale);
        Pass(60, fighting: false);
        Assert.Equal(1, chooser.Scale);
        Pass(150, fighting: false);
        Assert.Equal(.5f, chooser.Scale);
    }

    [Fact]
    public void The_players_own_choice_stays()
    {
        // Set from outside the chooser, the level holds even though a frame still takes 89 ms at
        // scale 1; only the scale gives way.
        Quality.Level = 2;
        Play(milliseconds: 200, seconds: 30);
        Assert.Equal((2, 1f), (Quality.Level, chooser.Scale));
    }
}
