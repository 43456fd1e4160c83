/*
 * Reads the command line into a record that can't be changed from outside. Read goes through the
 * words from left to right, sets plain switches itself and hands a word together with its follower
 * to Take, which accepts the pair or refuses it. The first thing that isn't understood ends the
 * reading and is kept in Misunderstood, so callers should look there before they rely on the rest.
 */
using System.Globalization;
namespace Brindle.Desktop;

/// <summary>What the program was asked for when it was started.</summary>
public sealed record Options
{
    /// <summary>
    /// The 3 in brackets repeats the default of After, and the ranges repeat the checks in Take:
    /// change them together.
    /// </summary>
    public const string Words = """
        Brindle
          --scene NAME       begins with that scene of content/scenes; levels need --level
          --level NAME       opens that level, as if nothing had been played before, and saves nothing
          --waypoint 4       begins that level at the fourth place on its way, without the start screen
          --size 1280x720    the window's size in pixels
          --picture FILE     saves a picture of the window as .png and ends
          --after SECONDS    when to take it, loading not counted (3)
          --quality 0        draws as little as possible; up to 2
          --fresh            knows nothing of earlier games and saves nothing
          --content FOLDER   reads the game's content there
          --link ADDRESS     tells those who ask which link brought the player here
          --develop          F1 opens the developers' panel, F5 reads all content anew; so do --scene and --level
          --check            looks for mistakes in all content, tells them, and ends
          --help             shows these words
        """;

    /// <summary>
    /// Null, here and below, means that it wasn't asked for.
    /// </summary>
    public string? Scene { get; private set; }
    public string? Level { get; private set; }
    public int? Waypoint { get; private set; }
    public (int Width, int Height)? Size { get; private set; }
    public string? Picture { get; private set; }
    public double After { get; private set; } = 3;
    public int? Quality { get; private set; }
    public bool Fresh { get; private set; }
    public string Content { get; private set; } = new Setup().Content;
    public string Link { get; private set; } = "";
    public bool Develop { get; private set; }
    public bool Check { get; private set; }
    public bool Help { get; private set; }

    /// <summary>The words that mean nothing here, if there are any.</summary>
    public string? Misunderstood { get; private set; }

    public static Options Read(string[] words)
    {
        var options = new Options();
        for (var i = 0; i < words.Length && options.Misunderstood == null; i++)
            switch (words[i])
            {
                case "--fresh": options.Fresh = true; break;
                case "--develop": options.Develop = true; break;
                case "--check": options.Check = true; break;
                case "--help" or "-h": options.Help = true; break;
                // The value is only skipped when Take has accepted it. An option at the very end
                // has no value and falls through to the default case.
                case var word when i + 1 < words.Length && options.Take(word, words[i + 1]): i++; break;
                // Names the word and what was given for it, unless that is an option itself:
                // "--size big" is told whole, but of "--size --fresh" only "--size".
                default: options.Misunderstood = string.Join(' ', words.Skip(i).Take(2).Where((word, place) => place == 0 || !word.StartsWith("--"))); break;
            }
        // Checked after the loop, so that --level may also come behind --waypoint. An earlier
        // complaint is kept.
        if (options is { Waypoint: not null, Level: null }) options.Misunderstood ??= "--waypoint without --level";
        return options;
    }

    /// <summary>
    /// Returns false both for an unknown word and for a value that fails its guard, and then has
    /// set nothing.
    /// </summary>
    bool Take(string word, string value)
    {
        switch (word)
        {
            case "--scene" when value != "": (Scene, Develop) = (value, true); break;
            // Fresh comes with it, so that trying out a level leaves the player's saves alone.
            case "--level" when value != "": (Level, Fresh, Develop) = (value, true, true); break;
            case "--waypoint" when Number(value, 1, 999) is { } waypoint: Waypoint = waypoint; break;
            // Needs exactly two numbers around a small x: "1280x720" passes, "1280X720" and
            // "1280x720x2" don't.
            case "--size" when value.Split('x') is [var wide, var high] && Number(wide, 1, 16384) is { } width && Number(high, 1, 16384) is { } height:
                Size = (width, height);
                break;
            case "--picture" when value != "": Picture = value; break;
            // The invariant culture reads "1.5" alike in every system language. NaN fails the
            // comparison and is refused.
            case "--after" when double.TryParse(value, CultureInfo.InvariantCulture, out var seconds) && seconds >= 0: After = seconds; break;
            case "--quality" when Number(value, 0, 2) is { } level: Quality = level; break;
            case "--content" when Directory.Exists(value): Content = value; break;
            case "--link" when Uri.IsWellFormedUriString(value, UriKind.Absolute): Link = value; break;
            default: return false;
        }
        return true;
    }

    /// <summary>
    /// NumberStyles.None takes digits only, so "+4", "-4" and " 4" give null, as does a number
    /// outside least to most, which both count as inside.
    /// </summary>
    static int? Number(string text, int least, int most) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number >= least && number <= most ? number : null;
}
