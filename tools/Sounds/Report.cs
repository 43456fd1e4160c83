namespace Brindle.Audio;

/// <summary>What can be known of a sound without hearing it.</summary>
static class Report
{
    public const string EffectHead = "sound                                   seconds  attack ms   peak dB   loud LUFS   centre Hz: first 5 ms   to 60 ms   to 300 ms";
    public const string SongHead = "song                 seconds   notes MB   peak dB   loud LUFS   join   layers LUFS";

    public static string Of(SoundEffect effect, Clip clip)
    {
        var sound = clip.Channel(0);
        string Centre(float from, float to) => (int)(from * Clip.Rate) is var start && start >= sound.Length ? "-"
            : $"{Spectrum.Centre(sound.AsSpan(start..Math.Min(sound.Length, (int)(to * Clip.Rate)))):0}";
        return $"{effect.Path,-38} {clip.Seconds,8:0.00} {Attack(sound),10:0.0} {Level.Decibels(Level.Peak(sound)),9:0.0} {Heard(clip, .1f).Max(),11:0.0} "
            + $"{Centre(0, .005f),23} {Centre(.005f, .06f),10} {Centre(.06f, .3f),11}";
    }

    public static string Of(Song song, Score score, Clip clip)
    {
        var memory = score.Notes.Select(note => note.Clip).Distinct().Sum(note => note!.Samples.Length * 2) / 1e6;
        var layers = song.Parts.Values.Select(part => part.Layer).Distinct().AsParallel().AsOrdered()
            .Select(layer => $"{layer} {Level.Whole(Heard(Round(score, layer), .4f)):0}");
        var peak = Level.Decibels(MathF.Max(Level.Peak(clip.Channel(0)), Level.Peak(clip.Channel(1))));
        return $"{song.Path,-20} {clip.Seconds,7:0.0} {memory,10:0.0} {peak,9:0.0} {Level.Whole(Heard(clip, .4f)),11:0.0} {Join(clip),6:0.0}   {string.Join(", ", layers)}";
    }

    /// <summary>One round of a song, or of one of its layers. A loop is taken in its second round, in which the end of the first still rings.</summary>
    public static Clip Round(Score score, string? layer = null)
    {
        Task.WaitAll(score.Notes.Select(note => note.Sound.Value));
        var player = new Player(score);
        foreach (var other in player.Layers.Where(other => layer != null && other != layer)) player.Fade(other, 0, 0);
        var mixed = new float[score.Frames * 2];
        player.Read(mixed);
        if (!score.Song.Once) player.Read(mixed = new float[(score.Frames - score.Again) * 2]);
        return Clip.From([.. mixed.Where((_, i) => i % 2 == 0)], [.. mixed.Where((_, i) => i % 2 == 1)]);
    }

    /// <summary>Where notes held together for a quarter or longer grate: a semitone, or that and octaves.</summary>
    public static IEnumerable<string> Rubs(Score score)
    {
        var held = score.Notes.Where(note => note.Number > 0 && note.Steps >= 4).DistinctBy(note => (note.Part, note.Step, note.Number)).ToList();
        return from a in held
               from b in held
               where a.Number < b.Number && (b.Number - a.Number) % 12 == 1
               where Math.Min(a.Step + a.Steps, b.Step + b.Steps) - Math.Max(a.Step, b.Step) >= 4
               select $"bar {Math.Max(a.Step, b.Step) / 16 + 1}: {a.Part.Play.Name} {Tone.Name(a.Number)}, {b.Part.Play.Name} {Tone.Name(b.Number)}";
    }

    static float[] Heard(Clip clip, float window) => Level.Heard([.. Enumerable.Range(0, clip.Channels).Select(clip.Channel)], window);

    /// <summary>From a tenth of the highest peak to nine tenths, in milliseconds.</summary>
    static float Attack(float[] sound)
    {
        var peak = Level.Peak(sound);
        int First(float part) => Array.FindIndex(sound, x => MathF.Abs(x) >= peak * part);
        return (First(.9f) - First(.1f)) * 1000f / Clip.Rate;
    }

    /// <summary>The step from a loop's last sample to its first, against the largest step within: above 1 it would click.</summary>
    static float Join(Clip clip)
    {
        var sound = clip.Channel(0);
        return MathF.Abs(sound[0] - sound[^1]) / sound.Zip(sound.Skip(1), (a, b) => MathF.Abs(a - b)).Max();
    }
}
