/*
 * Puts a player in the middle of the story by writing the preferences the game would have left
 * there, so no level has to be played first. A running game isn't touched, so it has to start
 * again to pick them up.
 */
using Brindle.Game;
namespace Brindle.Tests;

/// <summary>What somebody has behind him when a test meets him.</summary>
static class Past
{
    /// <summary>His next start leads to that level of the story.</summary>
    public static void LeadsTo(int level)
    {
        var story = Assets.Get<BWK_SceneChangerChapterTypes>("ChapterTypes")!.ChapterTypes[0];
        var levels = story.Chapters.SelectMany(chapter => chapter.scenes).ToList();
        // Level 2 is the first scene of the list: with 10 scenes, level 13 gives round 1 and index
        // 1. Below 2 the index is negative and the lookup fails.
        var (rounds, here) = Math.DivRem(level - 2, levels.Count);
        foreach (var (key, value) in new[] { ("SceneChangerFirstTimeLaunch", 1), ("SceneChanger_GlobalLevelIndex", level), ("Normal RealSceneIndex", level - 2), ("Tutorial First Steps Completed", 1) }) Preferences.SetInt(key, value);
        Preferences.SetText("LastScene", levels[here]);
        foreach (var chapter in story.Chapters)
        {
            // With chapters of 3 and 4 scenes and index 4, the first has 3 played and the second
            // 1.
            var played = rounds * chapter.scenes.Count + Math.Clamp(here - levels.IndexOf(chapter.scenes[0]), 0, chapter.scenes.Count);
            Preferences.SetInt($"Normal {chapter.chapterName} chapterRealSceneIndex", played);
            Preferences.SetInt($"Normal {chapter.chapterName} Completed", played >= chapter.scenes.Count ? 1 : 0);
        }
    }
}
