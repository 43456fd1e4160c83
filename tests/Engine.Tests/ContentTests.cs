/*
 * Checks what content files yield when they are read: the values of good ones, and the exact
 * messages in Content.Problems for bad ones. Play.Start gets a scene and the files beside it, then
 * a frame runs or Assets.Get fetches an asset, and the problems are compared. Places read
 * path:line:column, counted from 1.
 */
namespace Brindle.Tests;

public class ContentTests
{
    [Theory]
    [InlineData("'Witnes': {}", "2:8: no component is called 'Witnes'; did you mean 'Witness'?")]
    [InlineData("'templat': 'guard'", "2:8: no component is called 'templat'; did you mean 'template'?")]
    [InlineData("'Witness': { 'Othr': '@A' }", "2:21: Witness has no field 'Othr'; did you mean 'Other'?")]
    [InlineData("'Witness': { 'Other': '@Gaurd' }", "2:30: no object here is called 'Gaurd'; did you mean 'Guard'?")]
    [InlineData("'Witness': { 'Enabled': 3 }", "2:32: expected true or false, found 3")]
    [InlineData("'Target': { 'OnNumber': '@Guard/Target.Anser' }", "2:47: 'Guard/Target' has no operation or property 'Anser'; did you mean 'Answer'?")]
    [InlineData("'Target': { 'OnNumber': 'Target.Answer(many)' }", "2:47: expected a whole number, found 'many'")]
    [InlineData("'Target': { 'OnNumber': 'Target.Answer(with a word)' }", "2:47: a text stands between apostrophes here")]
    [InlineData("'Target': { 'OnNothing': 'Target.Answer' }", "2:41: expected constants for Answer(int number), since the event gives nothing")]
    [InlineData("'Needy': {}", "2:8: A/Needy.Goal must be set")]
    [InlineData("'at': [1, 2]", "2:14: expected [x, y, z], found a list of 2")]
    [InlineData("'at': [1, 2e40, 3]", "2:18: 2e40 is too large a number")]
    [InlineData("'template': 'gurad'", "2:20: there is no template 'gurad'; did you mean 'guard'?")]
    [InlineData("'template': 'guard', '@Hed': {}", "2:29: 'A' has nothing called 'Hed' below it; did you mean 'Head'?")]
    [InlineData("'Witness': {", "2:6: this bracket is never closed")]
    [InlineData("'tag': 'x' 'layer': 0", "2:19: '\"' is invalid after a value. Expected either ',', '}', or ']'.")]
    public void Mistakes_are_reported_with_their_place_and_what_was_expected(string mistake, string message)
    {
        // Friend of A points at the broken A and must add no second problem, since the whole list
        // is compared. The template has a Head for the case that misspells it.
        Play.Start($$"""
            { "Guard": { "Target": {} },
            "A": { {{mistake.Replace('\'', '"')}} },
            "Friend of A": { "Witness": { "Mate": "@A" } } }
            """, files: ("templates/guard", """{ "children": { "Head": {} } }"""));
        Play.Frame();
        Assert.Equal(["content/scenes/Test.json:" + message], Content.Problems);
    }

    [Fact]
    public void Maps_keep_their_order_and_texts_with_a_form_of_their_own_say_what_is_wrong()
    {
        Play.Start("{}", files: [("assets/good", "{ 'Chart': { 'Scores': { 'z': 1, 'a': 2 } } }".Replace('\'', '"')), ("assets/bad", "{ 'Chart': { 'Scores': {}, 'Ink': 'blak' } }".Replace('\'', '"'))]);
        // Sorted keys would put a before z.
        Assert.Equal(["z", "a"], Assets.Get<Chart>("good")!.Scores.Keys);
        Assets.Get<Chart>("bad");
        Assert.Equal(["content/assets/bad.json:1:35: 'blak' is no colour; did you mean 'black'?"], Content.Problems);
    }

    [Fact]
    public void A_file_in_another_encoding_is_told_at_the_letter_and_one_with_a_mark_is_read()
    {
        Play.Start("{}");
        var assets = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "content-of-test/assets")).FullName;
        File.WriteAllBytes(Path.Combine(assets, "latin.json"), System.Text.Encoding.Latin1.GetBytes("{ \"Chart\": {\n\"Scores\": { \"für\": 1 } } }"));
        File.WriteAllText(Path.Combine(assets, "marked.json"), "{ \"Chart\": { \"Scores\": { \"für\": 1 } } }", System.Text.Encoding.UTF8);
        Assert.Equal(["für"], Assets.Get<Chart>("marked")!.Scores.Keys);
        Assets.Get<Chart>("latin");
        Assert.StartsWith("content/assets/latin.json:2:13: this text has letters that aren't UTF-8", Assert.Single(Content.Problems));
    }
}
