/*
 * Passes a title and a Markdown source straight through to the child components that hold them, so
 * nothing is stored here twice, and opens links as web pages.
 */
namespace QuillmoorGames;

/// <summary>A longer text to read in the game.</summary>
public sealed class PrivacyPolicyView : Component
{
    public Text title;
    public Markdown markdownRenderer;

    public string Title { get => title.Value; set => title.Value = value; }
    public string Text { get => markdownRenderer.Source; set => markdownRenderer.Source = value; }

    protected override void OnCreated() => markdownRenderer.OnLink += Web.OpenPage;
}
