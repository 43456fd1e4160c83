namespace QuillmoorGames.Tests;

public class LocalizationTests
{
    const string Languages = """
        "Locales": [{ "Code": "en", "Name": "English", "NativeName": "English", "Active": true }, { "Code": "de", "Name": "German", "NativeName": "Deutsch", "Active": true },
                    { "Code": "fr", "Name": "French", "NativeName": "Français" }]
        """;

    static void Start(string system, string? saves = null)
    {
        Environment.SetEnvironmentVariable("LC_ALL", system);
        Play.Start("""
            { "Screen": { "canvas": {}, "LocalizedView": { "localizedTexts": { "Greeting": "Greeting", "Sum": "Sum" } },
              "children": { "Greeting": { "text": "" }, "Sum": { "text": "as drawn" } } } }
            """, saves, ("assets/Config/LanguageConfig", $$"""{ "LanguageConfig": { {{Languages}} } }"""),
            ("assets/Words", """{ "BaseDataStore": { "Data": { "Yes": { "en": "Yes", "de": "Ja" }, "No": { "en": "No" } } } }"""));
        var folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "content-of-test", "languages")).FullName;
        File.WriteAllText(Path.Combine(folder, "en.txt"), "Greeting = Hello\n# a note\nSum = 1 + 1 = 2\n");
        File.WriteAllText(Path.Combine(folder, "de.txt"), "Greeting=Hallo\nSum = \n");
        Play.Frame(2);
    }

    static string Shown => string.Join('|', Scenes.All<Text>().Select(text => text.Value));

    [Theory]
    [InlineData("de_DE.UTF-8", "de", "Hallo|as drawn")]
    [InlineData("it", "en", "Hello|1 + 1 = 2")]
    [InlineData("C.UTF-8", "en", "Hello|1 + 1 = 2")]
    public void The_game_begins_in_the_players_language_if_it_knows_it(string system, string code, string shown)
    {
        Start(system);
        Assert.Equal((code, shown), (Polyglot.ActiveLanguageCode, Shown));
    }

    [Fact]
    public void All_texts_follow_a_change_and_the_choice_lasts()
    {
        var saves = Play.Folder("saves-of-language");
        Start("en", saves);
        var words = Polyglot.Follow(new BasicLocalizeHelper(Assets.Get<BaseDataStore>("Words")!));
        Assert.True(Polyglot.ChangeLanguageByCode("de"));
        Assert.Equal(("Hallo|1 + 1 = 2", "Ja", "No", "?"), (Shown, words.Get("Yes", ""), words.Get("No", ""), words.Get("Maybe", "?")));
        Assert.False(Polyglot.ChangeLanguageByCode("xx"));

        Start("en", saves);
        Assert.Equal("de", Polyglot.ActiveLanguageCode);
        Polyglot.ChangeLanguageByCode("fr");            // not translated yet
        Assert.Equal("Hello|1 + 1 = 2", Shown);
    }
}
