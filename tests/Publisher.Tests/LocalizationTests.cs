/*
 * Checks which language the game begins in, how shown texts and word lists follow a change, and
 * how translators' sheets are imported. Start writes a small screen, a word store and two language
 * files, and Polyglot fills the texts from them. Saves carry the chosen language into the next
 * run.
 */
namespace QuillmoorGames.Tests;

public class LocalizationTests
{
    /// <summary>
    /// French lacks "Active", so the game knows it but won't show it.
    /// </summary>
    const string Languages = """
        "Locales": [{ "Code": "en", "Name": "English", "NativeName": "English", "Active": true }, { "Code": "de", "Name": "German", "NativeName": "Deutsch", "Active": true, "Font": "Runes" },
                    { "Code": "fr", "Name": "French", "NativeName": "Français" }]
        """;

    static void Start(string system, string? saves = null)
    {
        // LC_ALL goes before LANG: "it" gives English, although LANG asks for German. Both are set
        // for the whole process and stay set after the test.
        Environment.SetEnvironmentVariable("LC_ALL", system);
        Environment.SetEnvironmentVariable("LANG", "de_AT.UTF-8");
        Play.Start("""
            { "Screen": { "canvas": {}, "LocalizedView": { "localizedTexts": { "Greeting": "Greeting", "Sum": "Sum" } },
              "children": { "Greeting": { "text": "" }, "Sum": { "text": "as drawn" } } } }
            """, saves, ("assets/Config/LanguageConfig", $$"""{ "LanguageConfig": { {{Languages}} } }"""),
            ("assets/Words", """{ "BaseDataStore": { "Data": { "Yes": { "en": "Yes", "de": "Ja" }, "No": { "en": "No" } } } }"""));
        var folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "content-of-test", "languages")).FullName;
        // A line is split at its first "=", so Sum becomes "1 + 1 = 2", and the note is skipped.
        // In German the Sum is empty, which leaves whatever text was there: "as drawn" at the
        // start, the English one after a change.
        File.WriteAllText(Path.Combine(folder, "en.txt"), "Greeting = Hello\n# a note\nSum = 1 + 1 = 2\n");
        File.WriteAllText(Path.Combine(folder, "de.txt"), "Greeting=Hallo\nSum = \n");
        Play.Frame(2);
    }

    static string Shown => string.Join('|', Scenes.All<Text>().Select(text => text.Value));

    [Theory]
    [InlineData("de_DE.UTF-8", "de", "Hallo|as drawn")]
    [InlineData("", "de", "Hallo|as drawn")]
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
        // "No" has no German word and falls back to the English one; "Maybe" isn't in the store
        // and gives the default passed in.
        Assert.Equal(("Hallo|1 + 1 = 2", "Ja", "No", "?"), (Shown, words.Get("Yes", ""), words.Get("No", ""), words.Get("Maybe", "?")));
        Assert.False(Polyglot.ChangeLanguageByCode("xx"));
        Assert.All(Scenes.All<Text>(), text => Assert.Equal("Runes", text.Lettering!.Face));

        Start("en", saves);
        // The system says English, so German can only come from the saves.
        Assert.Equal("de", Polyglot.ActiveLanguageCode);
        Polyglot.ChangeLanguageByCode("fr");            // not translated yet
        Assert.Equal("Hello|1 + 1 = 2", Shown);
        Assert.All(Scenes.All<Text>(), text => Assert.Equal(Lettering.Body, text.Lettering));
    }

    [Fact]
    public void Translators_deliver_sheets()
    {
        Start("en");
        Play.Heard();
        var sheet = Path.Combine(Play.Folder("sheets"), "words.txt");
        // "Klingon" is no language and the second "German" a repetition, so both columns are
        // dropped and "Jo" is lost. The row of "No" is short and fills only its German. The second
        // "Yes" is refused, and "Ja" stays.
        File.WriteAllText(sheet, "Key\tGerman\tKlingon\tEnglish\tGerman\nYes\tJa\tHIja'\tYes\tJo\nNo\tNein\nYes\tDoch\n");
        var store = new RawDataStore { importPaths = "words.txt" };
        Assert.True(store.Import(Path.GetDirectoryName(sheet)!));
        Assert.Equal("Yes: [de, Ja] [en, Yes]; No: [de, Nein]", string.Join("; ", store.Data.Select(texts => $"{texts.Key}: {string.Join(' ', texts.Value)}")));
        Assert.Equal(["ERROR Klingon title is not a valid language.", "ERROR German title not unique.", "ERROR Yes key not unique."], Play.Heard());
        store.importPaths = "words.txt, gone.txt";
        // A missing file makes the import fail, but the two keys are still there. The tuple is
        // filled from left to right, so they are counted after the import.
        Assert.Equal((false, 2), (store.Import(Path.GetDirectoryName(sheet)!), store.Data.Count));
    }
}
