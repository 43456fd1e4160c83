/*
 * Runs Content.Check on the real content and on small made-up sets, and compares the problems that
 * it names. Play.Real loads what the game ships, while Play.Start gets scenes, templates and
 * assets as text, so that one mistake can be placed on purpose. Rewards are checked by giving
 * them: names are gathered from the JSON files and the log is read for errors after each.
 */
using System.Text.RegularExpressions;
using Brindle.Game;
namespace Brindle.Tests;

public class ContentTests
{
    [Fact]
    public void All_that_designers_made_is_sound()
    {
        Play.Real();
        var problems = Content.Check();
        Assert.True(problems.Count == 0, string.Join("\n", problems));
    }

    [Fact]
    public void A_level_that_lacks_its_marksman_is_named()
    {
        // Five scenes fill the one map, so the number of levels is in order. C alone has its parts
        // in an object without MissionSettings.
        Play.Start("{}", files: [
            .. "ABCDE".Select(name => ($"scenes/{name}", name == 'C' ? """{ "Way": { "EnemyLevelManager": {} } }""" : """{ "All": { "EnemyLevelManager": {}, "MissionSettings": {}, "Gadget": {} } }""")),
            ("assets/Config/MissionInfoData", """{ "MissionInfoData": { "MapDatas": [{}], "LevelMissionInfos": [{ "Scene": "A" }, { "Scene": "B" }, { "Scene": "C" }, { "Scene": "D" }, { "Scene": "E" }] } }"""),
            ("assets/Story", """{ "BWK_SceneChangerChapterTypes": { "ChapterTypes": [{ "ChapterTypeName": "Normal", "Chapters": [{ "scenes": ["A", "B", "C", "D", "E"] }] }] } }""")]);
        Assert.Contains("'C' has no PlayerManager, 'C' has no MissionSettings", string.Join('\n', Content.Check()));
    }

    [Fact]
    public void Strength_that_the_level_decides_anyway_is_named()
    {
        Play.Start("{}", files: [("templates/brute", """{ "EnemyController": { "_damage": 90 }, "BWK_Health": { "Max": 900 } }""")]);
        // Exactly two problems, in this order. The position 1:24 is the line and column at which
        // the key _damage begins.
        Assert.Collection(Content.Check(), problem => Assert.Contains("brute.json:1:24: EnemyController has no field '_damage'", problem), problem => Assert.Contains("Max does nothing here: EnemyController sets it", problem));
    }

    /// <summary>A misspelt one would pay nothing.</summary>
    [Fact]
    public void Every_reward_that_content_promises_can_be_given()
    {
        Play.Real();
        Range.Wait(() => Scenes.Only<RewardsBridge>() != null);
        var rewards = Scenes.Only<RewardsBridge>()!;
        var content = Path.Combine(AppContext.BaseDirectory, "content");
        // The file is kept beside the name, so that a failure can tell where the promise was made.
        var promised = Directory.EnumerateFiles(content, "*.json", SearchOption.AllDirectories)
            .SelectMany(file => Regex.Matches(File.ReadAllText(file), "\"[Rr]ewardName\": \"(.+?)\"").Select(found => (Name: found.Groups[1].Value, File: Path.GetRelativePath(content, file)))).ToList();
        // Guards against a pattern that finds nothing, with which the loop below would pass
        // without a single reward.
        Assert.Contains(promised, reward => reward.Name == "Detective");
        // Takes away what was logged while loading, so that the loop hears only its own rewards.
        Play.Heard();
        foreach (var (name, file) in promised.DistinctBy(reward => reward.Name))
        {
            rewards.GiveReward(name, 1, Vector3.Zero);
            Assert.Equal((file, ""), (file, string.Join("\n", Play.Heard().Where(line => line.StartsWith("ERROR")))));
        }
    }

    [Theory]
    [InlineData("Quya", "There is no scene 'Quya'; did you mean 'Quay'?")]
    [InlineData("quay", "There is no scene 'quay'; did you mean 'Quay'?")]          // Windows and macOS would open it
    [InlineData("Test", "Config/MissionInfoData tells nothing about 'Test': its start screen would have no title")]
    [InlineData("Quay", "the story has 1 levels, but the 2 maps of Config/MissionInfoData show five each: take one out for each that you add, or make it a special operation")]
    public void A_story_that_players_would_stumble_over_is_found(string level, string told)
    {
        // One story level against two maps of five is wrong in all four cases, yet a single
        // problem is expected. The number is reported only when the level's name is sound, as in
        // the last case.
        Play.Start("{}", files: [
            ("scenes/Quay", "{}"), ("assets/Config/MissionInfoData", """{ "MissionInfoData": { "MapDatas": [{}, {}], "LevelMissionInfos": [{ "Scene": "Quay" }] } }"""),
            ("assets/Story", $$"""{ "BWK_SceneChangerChapterTypes": { "ChapterTypes": [{ "ChapterTypeName": "Normal", "Chapters": [{ "scenes": ["{{level}}"] }] }] } }""")]);
        Assert.Equal("content/assets/Story.json:1:3: " + told, Assert.Single(Content.Check()));
    }
}
