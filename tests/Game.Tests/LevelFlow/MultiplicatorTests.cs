/*
 * Builds a small screen from text, with a Multiplicator and seven labels, and runs its needle
 * once. The listeners are attached while the bar is inactive, and activating it starts the run, so
 * nothing that it tells is missed.
 */
using Brindle.Game;
namespace Brindle.Tests;

public class MultiplicatorTests
{
    /// <summary>The needle stands still where it was stopped, and what it pays there is paid only for a video.</summary>
    [Theory]
    [InlineData("[2, 3, 4, 10]", "x2 x3 x4 x10 x4 x3 x2", true, "50 x10, pays 50")]
    [InlineData("[2, 3, 4, 10]", "x2 x3 x4 x10 x4 x3 x2", false, "50 x1, pays 5")]
    [InlineData("[]", "x1 x2 x3 x10 x3 x2 x1", true, "50 x10, pays 50")]
    public void It_pays_what_the_needle_was_stopped_at(string numbers, string labels, bool watched, string expected)
    {
        var texts = string.Join(", ", Enumerable.Range(1, 7).Select(i => $"\"{i}\": {{ \"text\": \"\" }}"));
        Play.Start($$"""
            { "Screen": { "canvas": {}, "children": { "Bar": {
              "active": false, "place": { "Size": [700, 40] }, "Multiplicator": { "Multiplier_Numbers": {{numbers}}, "Labels": ["1", "2", "3", "4", "5", "6", "7"], "Sweep": 1 }, "children": { {{texts}} } } } } }
            """);
        Play.Frame(2);
        var bar = Scenes.First<Multiplicator>(inactive: true)!;
        var (told, live) = (new List<string>(), 0);
        bar.CalculatedScoreChanged += score => live = score;
        bar.GetMultiplierFinalResult += times => told.Add($"{live} x{times}");
        bar.GetFinalScoreCalculatedWithMultiplier += score => told.Add($"pays {score}");
        bar.Object.Active = true;
        Assert.Equal(0, live);                          // the level has paid nothing yet
        bar.SetCurrentLevelScore(5);
        // Half of a sweep of 1 puts the needle on the middle one of seven labels, x10, so a score
        // of 5 shows 50. Without the video it pays the plain 5, though 50 was shown. An empty list
        // of numbers falls back to 1, 2, 3 and 10.
        Loop.Advance(.5);
        bar.StopMultiplier();
        Loop.Advance(1);
        bar.SuccessRewardedVideos(watched);
        Assert.Equal((labels, expected), (string.Join(' ', bar.Labels.Select(label => label.Value)), string.Join(", ", told)));
    }
}
