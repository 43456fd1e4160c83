/*
 * Turns a Song into a list of notes sorted by time, each with its frame, its strength for either
 * ear and a sound that may still be in the making. The constructor lays each part's signs end to
 * end over the form, Read makes notes and echoes of them, and Sounds and Pitch find what a sign
 * sounds like. Frames, Again and stepFrames must be set before Notes, because Read uses them.
 * Player walks through the notes and jumps to places that Line gives.
 */
namespace Brindle.Audio;

/// <summary>A song worked out: every note with its place in time and its sound, which is being made in the order of need.</summary>
sealed class Score
{
    public sealed record Note(int At, Part Part, Lazy<Task<Clip?>> Sound, float Strength, float Left, float Right, int Number, int Step, int Steps)
    {
        /// <summary>Null while it is being made.</summary>
        public Clip? Clip => Sound.Value is { IsCompleted: true, Result: var clip } ? clip : null;
    }

    /// <summary>
    /// Compared by value: a tie needs the same sign, chord and leading.
    /// </summary>
    record struct Moment(char Sign, int Chord, bool Leading);

    public readonly Song Song;
    public readonly Note[] Notes;

    /// <summary>The end, and where it goes on from there.</summary>
    public readonly int Frames, Again;
    public readonly float BarFrames;

    readonly float stepFrames;
    readonly Scale scale;
    readonly Dictionary<(SoundEffect, int Take, float Note, float Seconds), Lazy<Task<Clip?>>> sounds = [];

    public Score(Song song)
    {
        Song = song;
        scale = new(song.Key);
        // At tempo 120 a bar is 2 s, so 96000 frames, and a sixteenth is 6000.
        BarFrames = (float)(song.BarSeconds * Clip.Rate);
        stepFrames = BarFrames / Section.Bar;
        Frames = Place(song.Sections);
        Again = Place(song.Sections.Take(song.Intro));
        Notes = [.. song.Parts.Values.SelectMany(part => Read(part, Line(part, song.Sections))).OrderBy(note => note.At)];
        // Reading Value is what orders a sound, so going through the notes by time asks for the
        // earliest first.
        foreach (var note in Notes) _ = note.Sound.Value;
    }

    /// <summary>Where a line of the form begins.</summary>
    public int Line(int line) => Place(Song.Sections.Take(line));

    /// <summary>
    /// Rounded down to a whole block, where Player can start: one bar at tempo 130 is 88615 frames
    /// and gives 88576.
    /// </summary>
    int Place(IEnumerable<Section> before) => (int)(before.Sum(section => section.Chords.Length) * BarFrames) / Player.Block * Player.Block;

    /// <summary>A part's signs from the first bar to the last.</summary>
    static Moment[] Line(Part part, Section[] form) => [..
        from section in form
        from step in Enumerable.Range(0, section.Chords.Length * Section.Bar)
        let chord = section.Chords[step / Section.Bar]
        select new Moment(section.Sign(part, step), chord.Degree, chord.Leading)];

    IEnumerable<Note> Read(Part part, Moment[] line)
    {
        // The fixed seed makes a part stray the same way each time the song is worked out.
        var random = new Random(0);                     // nobody plays quite evenly
        for (int step = 0, steps; step < line.Length; step += steps)
        {
            steps = 1;
            var moment = line[step];
            // A "-" that gets here has no note before it to hold, so it is silent too.
            if (moment.Sign is '.' or '-') continue;
            while (step + steps < line.Length && (line[step + steps].Sign == '-' || part.Tie && line[step + steps] == moment)) steps++;

            var late = (step % 2 == 1 ? Song.Swing * stepFrames : 0) + random.NextSingle() * .003f * Clip.Rate;
            // An x under a 5 in Feel has .75 * 5 / 9, about .42, before the small stray.
            var strength = moment.Sign switch { 'o' => .4f, 'x' => .75f, _ => 1 } * (part.Feel[step % part.Feel.Length] - '0') / 9 * (1 + .06f * random.Swing());
            foreach (var (sound, number) in Sounds(part, moment, steps, random))
                for (var echo = 0; echo <= (part.Echo > 0 ? 3 : 0); echo++)
                {
                    var at = (int)((step + echo * part.Echo) * stepFrames + late);
                    // What falls behind the end of a loop goes back to its start: with Again
                    // 192000 and Frames 960000, 966000 becomes 198000. Song.OnRead refuses a form
                    // without bars after the intro, which would make the divisor 0.
                    if (at >= Frames && !Song.Once) at = Again + (at - Again) % (Frames - Again);
                    var pan = echo == 0 ? part.Pan : echo % 2 == 0 ? -.6f : .6f;
                    var force = strength * MathF.Pow(.45f, echo);
                    // Each note of a triad gets about .58 of the gain, so that a chord is roughly
                    // as loud as one note. The roots below keep the power of both ears together
                    // the same for every pan.
                    var gain = Level.Factor(part.Gain) * force / MathF.Sqrt(part.Stack.Length);
                    yield return new(at, part, sound, force, gain * MathF.Sqrt(1 - pan), gain * MathF.Sqrt(1 + pan), number, step, steps);
                }
        }
    }

    /// <summary>What a sign stands for: a drum, a note or a chord.</summary>
    IEnumerable<(Lazy<Task<Clip?>> Sound, int Number)> Sounds(Part part, Moment moment, int steps, Random random)
    {
        if (moment.Sign is 'x' or 'X' or 'o') return [(Sound(part.Play, random.Next(part.Play.Takes), 1, 0), 0)];
        var seconds = MathF.Round(steps * stepFrames / Clip.Rate, 3);
        // Digit 3 with a Stack of 1 3 5 asks for the degrees 3, 5 and 7.
        return part.Stack.Select(voice => Pitch(part, Convert.ToInt32(moment.Sign.ToString(), 16) + voice - 1, moment))
            .Select(number => (Sound(part.Play, 0, Tone.Frequency(number), seconds), number));
    }

    int Pitch(Part part, int degree, Moment moment)
    {
        var (from, chord) = (Tone.Number(part.From), part.Tune ? 1 : moment.Chord);
        var (root, note) = (scale.Note(chord, moment.Leading), scale.Note(degree + chord - 1, moment.Leading));
        // In C major on the fifth chord, with From at C4, digit 3 is a B: the root G goes into
        // that octave and B stays 4 semitones above it. With Close each note is moved by itself,
        // so digit 5, a D, lands below the G.
        return part.Close ? Scale.Into(note, from) : note - root + Scale.Into(root, from);
    }

    /// <summary>The same note is made only once.</summary>
    Lazy<Task<Clip?>> Sound(SoundEffect instrument, int take, float note, float seconds)
    {
        // Notes with the same key share one Lazy, and so one clip.
        if (sounds.TryGetValue((instrument, take, note, seconds), out var known)) return known;
        return sounds[(instrument, take, note, seconds)] = new(() => Workshop.Order(instrument, later: true,
            make: () => Shelf.Get(instrument, $"note {take} {note} {seconds}", () => instrument.Render(take, note, seconds, dry: true))));
    }
}
