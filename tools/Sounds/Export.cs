/*
 * Renders effects and songs without playing them, prints measurements of each, and writes the
 * files through Save. Run chooses the way: "play" goes to Mix, anything else opens the content,
 * and Find picks the assets for Effects and Songs. The exit code is 2 without a folder and 1 if
 * the content had problems.
 */
using System.Globalization;
namespace Brindle.Audio;

/// <summary>Writes sounds and songs as WAV files with a picture of each, and prints what can be measured of them.</summary>
static class Export
{
    const string Help = """
        dotnet run -c Release --project tools/Sounds -- FOLDER [what, such as sounds/shots or music/harbour] ...
        dotnet run -c Release --project tools/Sounds -- FOLDER play Harbour3 [SECONDS]     what is heard in a level, and what drowns there; for so long, also in the menu after it
        """;

    public static int Run(string[] args)
    {
        if (args is not [var folder, .. var wanted])
        {
            Console.WriteLine(Help);
            return 2;
        }
        // Comes before Content.Open, as Mix starts the game itself. Without SECONDS it passes
        // null, and Mix stops after 150 s or once the scene is no longer the level.
        if (wanted is ["play", var level, ..]) return Mix.Play(level, wanted is [_, _, var seconds, ..] ? double.Parse(seconds, CultureInfo.InvariantCulture) : null, folder);
        Content.Open(Path.Combine(AppContext.BaseDirectory, "content"));
        Effects([.. Find<SoundEffect>("sounds", wanted)], folder);
        Songs([.. Find<Song>("music", wanted)], folder);
        return Content.Problems.Count > 0 ? 1 : 0;
    }

    /// <summary>
    /// What is wanted are plain prefixes: "sounds/sh" also finds all of sounds/shots, and a music
    /// path finds no effects. OfType drops nulls.
    /// </summary>
    static IEnumerable<T> Find<T>(string kind, string[] wanted) where T : Asset => Content.List("assets/" + kind).Select(name => $"{kind}/{name}")
        .Where(path => wanted.Length == 0 || wanted.Any(path.StartsWith)).Select(Assets.Get<T>).OfType<T>();

    static void Effects(List<SoundEffect> effects, string folder)
    {
        if (effects.Count > 0) Console.WriteLine(Report.EffectHead);
        // Rendering runs in parallel, but AsOrdered keeps the lines in the order of the list.
        foreach (var (effect, takes) in effects.AsParallel().AsOrdered().Select(effect => (effect, Enumerable.Range(0, effect.Takes).Select(take => effect.Render(take)).ToArray())))
        {
            Console.WriteLine(Report.Of(effect, takes[0]));
            for (var i = 0; i < takes.Length; i++) Save(folder, takes.Length > 1 ? $"{effect.Path} {i + 1}" : effect.Path, takes[i]);
        }
    }

    static void Songs(List<Song> songs, string folder)
    {
        if (songs.Count > 0) Console.WriteLine(Report.SongHead);
        foreach (var song in songs)
        {
            var score = new Score(song);
            var clip = Report.Round(score);
            Console.WriteLine(Report.Of(song, score, clip));
            foreach (var rub in Report.Rubs(score).Distinct()) Console.WriteLine("  " + rub);
            Save(folder, song.Path, clip);
        }
    }

    public static void Save(string folder, string path, Clip clip)
    {
        var file = Path.Combine(folder, path + ".wav");
        // The path brings folders of its own, such as played/ from Mix.
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, clip.ToWave());
        File.WriteAllBytes(Path.ChangeExtension(file, "pgm"), Picture.Of(clip));
    }
}
