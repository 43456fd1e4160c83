/*
 * Keeps the player's progress in Preferences, under keys made of the names of types and chapters.
 * RealIndex is the count that matters; RemapPlayerSceneIndex derives the place in the list and the
 * loops from it, so it has to run after each change of RealIndex. Load fills the counts once the
 * types are taken over, and Save writes them together with completions and LastScene. With
 * skipSaveLoad, Load, Save and SavePlaces do nothing.
 */
namespace Brindle.Game;

public sealed partial class BWK_SceneChanger
{
    const string GlobalKey = "SceneChanger_GlobalLevelIndex", LastSceneKey = "LastScene";

    /// <summary>The number of the level that the player sees; the tutorial is 1. What is reached in chapters that aren't saved doesn't count.</summary>
    public int GlobalLevelIndex
    {
        get => Preferences.GetInt(GlobalKey);
        set
        {
            // Before any chapter is current, the number is written too: the pattern also lets null
            // through.
            if (CurrentChapter is not { dontSave: true }) Preferences.SetInt(GlobalKey, value);
        }
    }

    /// <summary>Forgets all places; the number of the level stays.</summary>
    public void DeleteSave()
    {
        foreach (var type in chapterTypes)
        {
            // The counts in memory are cleared along with their keys, or the next Save would write
            // them back.
            Preferences.Delete(PlaceKey(type));
            Preferences.Delete(LoopKey(type));
            (type.RealIndex, type.LoopCount) = (0, 0);
            foreach (var chapter in type.Chapters)
            {
                Preferences.Delete(CompletionKey(type, chapter));
                Preferences.Delete(PlaceKey(type, chapter));
                Preferences.Delete(LoopKey(type, chapter));
                (chapter.isChapterCompleted, chapter.RealIndex, chapter.LoopCount) = (false, 0, 0);
            }
        }
        Preferences.Delete(LastSceneKey);
        Preferences.Delete(WonLevel);
        LastScene = null;
        Preferences.Flush();
    }

    /// <summary>Works out what the counts mean, and saves them.</summary>
    void RemapPlayerSceneIndex()
    {
        foreach (var type in chapterTypes)
        {
            // Kept to raise the news only when the loop changes, which includes going back to an
            // earlier one. With 5 levels, a RealIndex of 7 gives loop 1 and place 2, the third
            // level; -1 gives loop 0 and place -1, which Next turns into the last level.
            var loops = type.LoopCount;
            (type.LoopCount, type.RemappedIndex) = Math.DivRem(type.RealIndex, type.AllScenesInThisChapterType.Count);
            if (type.LoopCount != loops) type.OnNewLoopStart.Raise(type.LoopCount);
            foreach (var chapter in type.Chapters) (chapter.LoopCount, chapter.RemappedIndex) = Math.DivRem(chapter.RealIndex, chapter.scenes.Count);
        }
        SavePlaces();
    }

    void Load()
    {
        if (skipSaveLoad) return;
        // LoopCount is read as well, although it follows from RealIndex: starting from 0, the
        // remapping would announce an old loop as new at every start.
        foreach (var type in chapterTypes)
        {
            (type.RealIndex, type.LoopCount) = (Preferences.GetInt(PlaceKey(type)), Preferences.GetInt(LoopKey(type)));
            foreach (var chapter in type.Chapters)
            {
                (chapter.RealIndex, chapter.LoopCount) = (Preferences.GetInt(PlaceKey(type, chapter)), Preferences.GetInt(LoopKey(type, chapter)));
                chapter.isChapterCompleted = !chapter.dontSave && Preferences.GetInt(CompletionKey(type, chapter)) == 1;
            }
        }
        var last = Preferences.GetText(LastSceneKey);
        // LastScene stays null here, and LoadNextSceneFirstTime takes that as the start of a
        // chapter.
        if (last == "") return;
        // Has to come before Next is asked, which goes by RemappedIndex, and only RealIndex was
        // read.
        RemapPlayerSceneIndex();
        LastScene = allLevels.Find(scene => scene.SceneName == last) ?? chapterTypes[0].Next;       // an update may have taken the scene away
    }

    void Save()
    {
        if (skipSaveLoad) return;
        SavePlaces();
        foreach (var type in chapterTypes)
            foreach (var chapter in type.Chapters)
                if (!chapter.dontSave) Preferences.SetInt(CompletionKey(type, chapter), chapter.isChapterCompleted ? 1 : 0);
        Preferences.SetText(LastSceneKey, LastScene?.SceneName ?? "");
        Preferences.Flush();
    }

    void SavePlaces()
    {
        // Leaves the flush to the caller; Save does it once, after everything is set.
        if (skipSaveLoad) return;
        foreach (var type in chapterTypes)
        {
            Preferences.SetInt(PlaceKey(type), type.RealIndex);
            Preferences.SetInt(LoopKey(type), type.LoopCount);
            foreach (var chapter in type.Chapters)
            {
                Preferences.SetInt(PlaceKey(type, chapter), chapter.RealIndex);
                Preferences.SetInt(LoopKey(type, chapter), chapter.LoopCount);
            }
        }
    }

    /// <summary>
    /// A place is found by these names alone: "Normal" gives "Normal RealSceneIndex", so a renamed
    /// type or chapter begins at new keys.
    /// </summary>
    static string PlaceKey(BWK_SceneChangerChapterType type) => $"{type.ChapterTypeName} RealSceneIndex";
    static string LoopKey(BWK_SceneChangerChapterType type) => $"{type.ChapterTypeName} LoopCount";
    static string PlaceKey(BWK_SceneChangerChapterType type, Chapter chapter) => $"{type.ChapterTypeName} {chapter.chapterName} chapterRealSceneIndex";
    static string LoopKey(BWK_SceneChangerChapterType type, Chapter chapter) => $"{type.ChapterTypeName} {chapter.chapterName} chapterLoopCount";
    static string CompletionKey(BWK_SceneChangerChapterType type, Chapter chapter) => $"{type.ChapterTypeName} {chapter.chapterName} Completed";
}
