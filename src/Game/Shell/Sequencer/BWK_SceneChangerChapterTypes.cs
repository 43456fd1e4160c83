namespace Brindle.Game;

/// <summary>All levels of the game, in the order in which they are played. The first type is the one that a normal game goes through.</summary>
public sealed class BWK_SceneChangerChapterTypes : Asset
{
    public List<BWK_SceneChangerChapterType> ChapterTypes = [];

    protected override void OnRead()
    {
        if (ChapterTypes.Count == 0 || ChapterTypes.Any(type => type.Chapters.Count == 0 || type.Chapters.Any(chapter => chapter.scenes.Count == 0)))
            throw new FormatException("there must be a type, a chapter in each type and a scene in each chapter");
        var seen = new HashSet<string>();
        foreach (var type in ChapterTypes)
            foreach (var chapter in type.Chapters)
                foreach (var scene in chapter.scenes)
                    if (!seen.Add(scene.SceneName))
                        throw new FormatException($"There are duplicate levels in the chapters. Level: {scene.SceneName} Chapter: {chapter.chapterName} ChapterType: {type.ChapterTypeName}");
    }
}
