/*
 * Holds the levels that BWK_SceneChanger plays, and refuses a list that it couldn't go through.
 * OnRead tests the list by itself, while Check compares it with the scenes and the mission data.
 * Each throws a FormatException at the first rule that is broken; only the last test of Check
 * gathers all its findings in one message.
 */
namespace Brindle.Game;

/// <summary>All levels of the game, in the order in which they are played. The first type is the one that a normal game goes through.</summary>
public sealed class BWK_SceneChangerChapterTypes : Asset
{
    public List<BWK_SceneChangerChapterType> ChapterTypes = [];

    protected override void OnRead()
    {
        // The scene changer takes the first type, chapter and scene without asking, and divides by
        // the number of scenes, so none of these lists may be empty.
        if (ChapterTypes.Count == 0 || ChapterTypes.Any(type => type.Chapters.Count == 0 || type.Chapters.Any(chapter => chapter.scenes.Count == 0)))
            throw new FormatException("there must be a type, a chapter in each type and a scene in each chapter");
        // One set for all types, because levels are looked up by name alone and a second one of
        // that name would never be found.
        var seen = new HashSet<string>();
        foreach (var type in ChapterTypes)
            foreach (var chapter in type.Chapters)
                foreach (var scene in chapter.scenes)
                    if (!seen.Add(scene.SceneName))
                        throw new FormatException($"There are duplicate levels in the chapters. Level: {scene.SceneName} Chapter: {chapter.chapterName} ChapterType: {type.ChapterTypeName}");
    }

    protected override void Check()
    {
        if (Assets.Get<MissionInfoData>("Config/MissionInfoData") is not { } told) return;         // which has a mistake of its own
        foreach (var type in ChapterTypes)
            foreach (var scene in type.Chapters.Where(chapter => !chapter.loadByAddress).SelectMany(chapter => chapter.scenes))
            {
                if (!Scenes.Exists(scene)) throw new FormatException(Scenes.Missing(scene));
                if (type.ChapterTypeName != "PVP" && !told.All.Any(mission => mission.Scene.SceneName == scene.SceneName)) throw new FormatException($"{told} tells nothing about '{scene}': its start screen would have no title");
            }
        // Downloaded chapters count here too. With 3 maps the sum must be 15: 14 is refused as
        // well as 16.
        var story = ChapterTypes.Where(type => type.ChapterTypeName == "Normal").Sum(type => type.Chapters.Sum(chapter => chapter.scenes.Count));
        if (story != 5 * told.MapDatas.Count) throw new FormatException($"the story has {story} levels, but the {told.MapDatas.Count} maps of {told} show five each: take one out for each that you add, or make it a special operation");

        // Pairs each scene with each part it needs, so a scene that lacks two is named twice.
        var poor = from type in ChapterTypes
                   from scene in type.Chapters.Where(chapter => !chapter.loadByAddress).SelectMany(chapter => chapter.scenes)
                   from part in (Type[])[typeof(EnemyLevelManager), typeof(PlayerManager), typeof(MissionSettings)]
                   where !Content.Has(scene, part)
                   select $"'{scene}' has no {part.Name}";
        if (poor.Any()) throw new FormatException($"not all levels can be played: {string.Join(", ", poor)}");
    }
}
