/*
 * Counts a level, ends its chapter when due, and chooses the next chapter and scene. EndChapter
 * leaves its result in chapterStartQueue and ForcedChapterName, which DetermineNextChapter reads
 * to set CurrentChapter and CurrentChapterType. DetermineNextScene builds on those two, so it has
 * to come last.
 */
namespace Brindle.Game;

public sealed partial class BWK_SceneChanger
{
    /// <summary>
    /// Names already drawn but not yet handed out; they last from one call to the next.
    /// </summary>
    readonly List<string> RandomScenesToPlayInARow = [];

    void CountInType()
    {
        CurrentChapterType.RealIndex++;
        CurrentRealIndex.Raise(CurrentChapterType.RealIndex);
        if (CurrentChapter.increaseGloablIndex) GlobalLevelIndex++;
    }

    void EndChapter(bool forced)
    {
        var chapter = CurrentChapter;
        if (chapter.playUntillCompleted)
        {
            // A chapter that must be completed ends only after its last scene, and never by force.
            if (forced || !chapter.IsLastScene(CurrentScene)) return;
            chapterStartQueue = true;
            // Listeners still find the old ForcedChapterName and a chapter not yet marked as
            // completed.
            chapter.OnThisChapterEnd.Raise(chapter.chapterName);
            OnChapterEnd.Raise(chapter.chapterName);
            ForcedChapterName = chapter.NextForcedChapter;
            chapter.isChapterCompleted = true;
        }
        else if (++chapter.playedLevelsInARow >= chapter.levelsToPlayInARow)
        {
            // With levelsToPlayInARow at 3, two calls only count and the third gets here; forced
            // calls count too.
            chapterStartQueue = true;
            chapter.playedLevelsInARow = 0;
        }
    }

    void DetermineNextChapter()
    {
        PreviousChapter = CurrentChapter;
        // A forced chapter goes before a forced type, and both before the queue; if none applies,
        // the chapter stays.
        if (ForcedChapterName != "") CurrentChapter = Open(Named(ForcedChapterName));
        else if (ForcedChapterType != "") CurrentChapter = Holding(chapterTypes.First(type => type.ChapterTypeName == ForcedChapterType).Next!);
        else if (chapterStartQueue) CurrentChapter = Open(FirstChapterName == "" ? null : Named(FirstChapterName));
        CurrentChapterType = Holding(CurrentChapter);
    }

    /// <summary>That chapter, or if it is over the one where a normal game goes on.</summary>
    Chapter Open(Chapter? chapter) => chapter is { isChapterCompleted: false } ? chapter : Holding(chapterTypes[0].Next!);

    SceneField? DetermineNextScene()
    {
        var chapter = CurrentChapter;
        // Outside random chapters a forced one goes by its own index, with a negative one taken as
        // 0, and others by the next scene of their type.
        if (!chapter.selecetRandomLevel) return ForcedChapterName == "" ? CurrentChapterType.Next : chapter.scenes[Math.Max(chapter.RemappedIndex, 0)];
        if (chapter.levelsToPlayInARow == 1) return Chance.Pick(chapter.scenes);
        RandomScenesToPlayInARow.RemoveAll(left => chapter.scenes.All(scene => scene.SceneName != left));     // of a chapter that was left
        // Draws anew only when the last draw is used up: of 5 scenes with 3 in a row, three calls
        // hand out different ones and the fourth draws again.
        if (RandomScenesToPlayInARow.Count == 0)
            RandomScenesToPlayInARow.AddRange(ReturnRandomIndexes(chapter.scenes.Count, chapter.levelsToPlayInARow)?.Select(index => chapter.scenes[index].SceneName) ?? []);
        // Still empty when ReturnRandomIndexes refused the counts.
        if (RandomScenesToPlayInARow.Count == 0) return null;
        var next = RandomScenesToPlayInARow[0];
        RandomScenesToPlayInARow.RemoveAt(0);
        return chapter.scenes.Find(scene => scene.SceneName == next);
    }

    /// <summary>So many different numbers below the first one, in any order.</summary>
    static List<int>? ReturnRandomIndexes(int listCount, int randomCount)
    {
        if (listCount < randomCount || randomCount <= 0)
        {
            Log.Error("ListCount should be greater than randomCount and randomCount should be greater than 0");
            return null;
        }
        var indexes = Enumerable.Range(0, listCount).ToArray();
        // Shuffling all numbers and cutting off the front rules out repeats: 4 and 2 may give 2,
        // 0, 3, 1 and so return 2 and 0.
        Chance.Source.Shuffle(indexes);
        return [.. indexes[..randomCount]];
    }
}
