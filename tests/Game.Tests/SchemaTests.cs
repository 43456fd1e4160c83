/*
 * Holds the generated JSON schemas against content from both sides: what lies in the content
 * folders must fit, and snippets with typical mistakes must not. Read turns the book's schema for
 * a folder into one that can be evaluated, and Fits asks it about a text.
 */
using System.Text.Json;
using Brindle.Schema;
using Json.Schema;
namespace Brindle.Tests;

/// <summary>What editors believe about content/, which tools/schema tells them.</summary>
public class SchemaTests
{
    static readonly string content = Path.Combine(AppContext.BaseDirectory, "content");
    /// <summary>
    /// Comments and trailing commas are let through; without this, parsing would throw on them
    /// before the schema is asked.
    /// </summary>
    static readonly JsonDocumentOptions lax = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };
    /// <summary>
    /// Made once, at first use. Content must be open before the book is built.
    /// </summary>
    static readonly Lazy<SchemaBook> book = new(() =>
    {
        Content.Open(content);
        return new();
    });

    [Fact]
    public void They_find_nothing_wrong_with_what_the_game_reads()
    {
        // Gathers every file that doesn't fit, so that one run names them all.
        var wrong = SchemaBook.Folders.SelectMany(folder =>
        {
            var schema = Read(folder);
            return Directory.EnumerateFiles(Path.Combine(content, folder), "*.json", SearchOption.AllDirectories).Where(file => !Fits(schema, File.ReadAllText(file)));
        }).ToArray();
        Assert.True(wrong.Length == 0, string.Join("\n", wrong));
    }

    [Fact]
    public void They_underline_what_it_could_not_read()
    {
        var schema = Read("templates");
        string[] wrong =
        [
            """{ "GoPointAndShoot": {} }""", """{ "GoPointAndShot": { "Standin": false } }""", """{ "GoPointAndShot": { "Standing": "no" } }""",
            """{ "text": 5 }""", """{ "children": { "A": { "at": [1, 2] } } }""",
        ];
        Assert.DoesNotContain(wrong, text => Fits(schema, text));
        // The counterpart with the same keys spelt and typed correctly, such as three numbers for
        // "at" instead of two. It shows that the others fail for their mistakes and not for their
        // shape.
        Assert.True(Fits(schema, """{ "GoPointAndShot": { "Standing": false }, "text": "Go", "children": { "A": { "at": [1, 2, 3] } } }"""));
    }

    [Fact]
    public void They_offer_the_names_of_loggers_and_remote_settings()
    {
        var text = book.Value.Of("assets")["definitions"]!.ToJsonString();
        // Quotes and colon make this match a property's name, not a mention in some value.
        Assert.Contains("\"Tallyho-Firebase\":", text);
        Assert.Contains("\"KillReward\":", text);
    }

    static JsonSchema Read(string folder) => JsonSchema.FromText(book.Value.Of(folder).ToJsonString());
    static bool Fits(JsonSchema schema, string text) => schema.Evaluate(JsonDocument.Parse(text, lax).RootElement).IsValid;
}
