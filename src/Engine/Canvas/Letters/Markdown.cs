using System.Text.RegularExpressions;
namespace Brindle;

/// <summary>
/// Shows a longer text below its object: paragraphs, # headings, - lists, **bold** and [links](https://...). A column lineup puts them
/// one below the other, a scroll view above it lets them be longer than the screen.
/// </summary>
public sealed partial class Markdown : Component
{
    public string Source = "";

    /// <summary>Raised with the address of the link that was clicked.</summary>
    public EventList<string> OnLink;

    string? shown;

    [GeneratedRegex(@"\*\*(.+?)\*\*")] private static partial Regex Bold { get; }
    [GeneratedRegex(@"\[(.+?)\]\((.+?)\)")] private static partial Regex Link { get; }

    protected override void OnEnabled() => Write();
    protected override void OnFrame() => Write();

    void Write()
    {
        if (Source == shown) return;
        shown = Source;
        foreach (var old in Object.Children.ToArray()) old.DestroyNow();
        foreach (var paragraph in Source.ReplaceLineEndings("\n").Split("\n\n", StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            if (paragraph.StartsWith('#')) Add(paragraph.TrimStart('#', ' '), paragraph.StartsWith("##") ? "body" : "title");
            else Add(string.Join('\n', paragraph.Split('\n').Select(line => line.StartsWith("- ") ? "•  " + line[2..] : line)), "small");
    }

    void Add(string words, string lettering)
    {
        var tagged = Link.Replace(Bold.Replace(words, "<b>$1</b>"), "<link=\"$2\"><color=amber>$1</color></link>");
        var text = new SceneObject("Text", Object).Add<Text>(text => (text.Value, text.Lettering, text.Align, text.Wrap) = (tagged, lettering, Align.Left, true));
        text.OnLink += OnLink.Raise;
    }
}
