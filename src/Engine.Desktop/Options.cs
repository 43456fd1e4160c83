using System.Globalization;
namespace Brindle.Desktop;

/// <summary>What the program was asked for when it was started.</summary>
public sealed record Options
{
    public const string Help = """
        Brindle
          --scene NAME       begins with that scene of content/scenes; levels need --level
          --level NAME       opens that level, as if nothing had been played before, and saves nothing
          --size 1280x720    the window's size
          --picture FILE     saves a picture of the window as .png and ends
          --after SECONDS    when to take it (3)
          --quality 0        draws as little as possible; up to 2
          --fresh            knows nothing of earlier games and saves nothing
        """;

    public string? Scene { get; private set; }
    public string? Level { get; private set; }
    public (int Width, int Height) Size { get; private set; } = (1280, 720);
    public string? Picture { get; private set; }
    public double After { get; private set; } = 3;
    public int? Quality { get; private set; }
    public bool Fresh { get; private set; }

    /// <summary>Null if something wasn't understood.</summary>
    public static Options? Read(string[] words)
    {
        var options = new Options();
        for (var i = 0; i < words.Length; i++)
        {
            var value = i + 1 < words.Length ? words[i + 1] : "";
            switch (words[i])
            {
                case "--scene" when value != "": options.Scene = value; i++; break;
                case "--level" when value != "": (options.Level, options.Fresh) = (value, true); i++; break;
                case "--picture" when value != "": options.Picture = value; i++; break;
                case "--after" when double.TryParse(value, CultureInfo.InvariantCulture, out var seconds): options.After = seconds; i++; break;
                case "--size" when value.Split('x') is [var wide, var high] && int.TryParse(wide, out var width) && int.TryParse(high, out var height):
                    options.Size = (width, height);
                    i++;
                    break;
                case "--quality" when int.TryParse(value, out var level): options.Quality = level; i++; break;
                case "--fresh": options.Fresh = true; break;
                default: return null;
            }
        }
        return options;
    }
}
