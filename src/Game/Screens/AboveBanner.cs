using QuillmoorGames;
namespace Brindle.Game;

/// <summary>Makes room for a banner at the lower edge of the screen, as long as one is there.</summary>
public sealed class AboveBanner : Component
{
    /// <summary>How much of the canvas the banner takes.</summary>
    public float Height = 100;

    bool raised;

    protected override void OnFrame()
    {
        if (Marquee.Banner.IsShowing == raised) return;
        raised = !raised;
        Get<Place>()!.At += new Vector2(0, raised ? Height : -Height);
    }
}
