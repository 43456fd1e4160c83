/*
 * Turns a worked-out song into stereo samples, 64 frames at a time. Read cuts the span into
 * blocks. For each, Mix lets Strike begin the notes that are due, moves the layer faders, has each
 * part's Bus add its sounding notes and then runs the rooms; Advance moves the place in the song
 * and sees to leaps, loops and the end. Fade and Leap only leave a wish, which later blocks carry
 * out. The place `at` stays a multiple of Block, since Score rounds the places it can jump to.
 */
namespace Brindle.Audio;

/// <summary>Mixes a song as it goes. Nothing is laid down in advance, so layers come and go at any time, and the last notes ring on into the next round.</summary>
sealed class Player
{
    public const int Block = 64;
    const float Ceiling = .5f;                          // -6 dB: the rest belongs to the effects
    const float Recover = .22f;                         // seconds until the others are back after a kick

    sealed class Sounding(Score.Note note, Clip clip, int from)
    {
        public readonly Score.Note Note = note;
        public readonly Clip Clip = clip;
        public int From = from;                         // where it begins, seen from this block
        public float Left, Right;                       // what a soft touch leaves of the highs
    }

    sealed class Bus(Part part)
    {
        public readonly Part Part = part;
        public readonly List<Sounding> Sounding = [];
        public readonly float[] Left = new float[Block], Right = new float[Block];
        public float Gain;
        public Filter LowLeft = new(Pass.Low), LowRight = new(Pass.Low);
    }

    sealed class Fader { public float Now = 1, Goal = 1, Step; }

    sealed class Room(SoundSpace space)
    {
        public readonly Echo Echo = new(space.Reply);
        public readonly float[] Sound = new float[Block];
    }

    readonly Score score;
    readonly Bus[] buses;
    readonly Dictionary<string, Fader> faders;
    readonly Dictionary<SoundSpace, Room> rooms;
    readonly float[] left = new float[Block], right = new float[Block];
    readonly float gain;
    /// <summary>
    /// A second without a kick is longer than Recover, so nothing gives way before the first one.
    /// </summary>
    int at, next, sinceKick = Clip.Rate;
    float kick;
    /// <summary>
    /// The frame to go on from, or null when no leap is waiting. A second call before the bar ends
    /// replaces the first.
    /// </summary>
    int? leap;

    public Player(Score score)
    {
        this.score = score;
        buses = [.. score.Song.Parts.Values.Select(part => new Bus(part))];
        faders = buses.Select(bus => bus.Part.Layer).Distinct().ToDictionary(layer => layer, _ => new Fader());
        rooms = buses.Select(bus => bus.Part.Play.Space).OfType<SoundSpace>().Distinct().ToDictionary(space => space, space => new Room(space));
        gain = Level.Factor(score.Song.Gain);
    }

    public IEnumerable<string> Layers => faders.Keys;

    /// <summary>Whether a figure has come to its end.</summary>
    public bool Over { get; private set; }

    /// <summary>Whether the beginning can be played.</summary>
    public bool Ready => score.Notes.TakeWhile(note => note.At < Clip.Rate).All(note => note.Sound.Value.IsCompleted);

    public void Fade(string layer, float goal, float seconds)
    {
        // An unknown layer is passed over. From 1 to 0 in 2 s is 96000 frames or 1500 blocks, so a
        // step of 1/1500; with 0 s the floor of one block makes the step the whole way.
        if (!faders.TryGetValue(layer, out var fader)) return;
        (fader.Goal, fader.Step) = (goal, MathF.Abs(goal - fader.Now) * Block / MathF.Max(seconds * Clip.Rate, Block));
    }

    /// <summary>Goes on from there at the next bar; what sounds rings on.</summary>
    public void Leap(int line) => leap = score.Line(line);

    /// <summary>Fills whole blocks of samples, left and right in turn.</summary>
    public void Read(Span<float> to)
    {
        // The length must be a multiple of 128, or the last Slice throws.
        for (var i = 0; i < to.Length; i += Block * 2) Mix(to.Slice(i, Block * 2));
    }

    void Mix(Span<float> to)
    {
        // Comes before the dip is worked out, so that a kick in this block already pushes the
        // others back.
        Strike();
        left.AsSpan().Clear();
        right.AsSpan().Clear();
        // Falls in a straight line from the kick's full weight to nothing in 10560 frames; after
        // 5280 it is half.
        var dip = kick * MathF.Max(0, 1 - sinceKick / (Recover * Clip.Rate));
        foreach (var fader in faders.Values) fader.Now += Math.Clamp(fader.Goal - fader.Now, -fader.Step, fader.Step);
        foreach (var bus in buses) Mix(bus, dip);
        // Each room runs in every block, fed or not, and its input is emptied for what the parts
        // add in the next.
        foreach (var room in rooms.Values)
        {
            room.Echo.Run(room.Sound, left, right);
            room.Sound.AsSpan().Clear();
        }
        for (var i = 0; i < Block; i++) (to[2 * i], to[2 * i + 1]) = (left[i], right[i]);
        Level.Bend(to, Ceiling);
        Advance();
    }

    /// <summary>Begins the notes of this block.</summary>
    void Strike()
    {
        for (; next < score.Notes.Length && score.Notes[next].At < at + Block && !Over; next++)
        {
            var note = score.Notes[next];
            // The kick counts by its place in the score, even while its sound is missing, and
            // weighs as much as its layer is faded in.
            if (note.Part.Kick) (sinceKick, kick) = (0, faders[note.Part.Layer].Now);
            // A note without a clip at its moment is left out of this round, not begun late:
            // `next` moves on all the same.
            if (note.Clip is not { } clip) continue;
            foreach (var bus in buses)
                if (bus.Part == note.Part) bus.Sounding.Add(new(note, clip, note.At - at));
        }
    }

    void Advance()
    {
        sinceKick += Block;
        at += Block;
        // True in the block that passes a bar line. The end of the form is rounded down to a block
        // and may fall just short of its bar line, so a waiting leap is looked at again there.
        if (leap is { } there && (int)(at / score.BarFrames) > (int)((at - Block) / score.BarFrames)) GoTo(there);
        else if (at < score.Frames) return;
        else if (score.Song.Once) Over = true;
        else GoTo(leap ?? score.Again);
    }

    void GoTo(int there) => (at, next, leap) = (there, Array.FindIndex(score.Notes, note => note.At >= there), null);

    void Mix(Bus bus, float dip)
    {
        var goal = gain * faders[bus.Part.Layer].Now * Level.Factor(-bus.Part.Duck * dip);
        // The gain slides to its goal over the block, because a jump at the edge would click.
        var slope = (goal - bus.Gain) / Block;
        // A part with a filter goes on even without notes, since the filter still holds some of
        // the sound.
        if (bus.Sounding.Count == 0 && bus.Part.Low is null)
        {
            bus.Gain = goal;
            return;
        }
        Array.Clear(bus.Left);
        Array.Clear(bus.Right);
        // Backwards, because RemoveAt shifts what comes after.
        for (var i = bus.Sounding.Count - 1; i >= 0; i--)
            if (!Play(bus.Sounding[i], bus.Left, bus.Right)) bus.Sounding.RemoveAt(i);
        if (bus.Part.Low is { } low)
        {
            // The curve's seconds count as bars here: "200 8 2000" stands at 1100 after four bars.
            var cut = low.At(at / score.BarFrames);
            bus.LowLeft.Tune(cut);
            bus.LowRight.Tune(cut);
            for (var i = 0; i < Block; i++) (bus.Left[i], bus.Right[i]) = (bus.LowLeft.Next(bus.Left[i]), bus.LowRight.Next(bus.Right[i]));
        }
        for (var i = 0; i < Block; i++)
        {
            bus.Gain += slope;
            // The sample is also written back with its gain, so the room below hears the part as
            // loud as it is now.
            left[i] += bus.Left[i] *= bus.Gain;
            right[i] += bus.Right[i] *= bus.Gain;
        }
        if (bus.Part.Play.Space is not { } space) return;
        Level.Add(rooms[space].Sound, bus.Left, .5f);
        Level.Add(rooms[space].Sound, bus.Right, .5f);
    }

    /// <summary>Adds one note's share of this block. False when it has ended.</summary>
    static bool Play(Sounding sounding, float[] left, float[] right)
    {
        // `two` is 0 for mono and 1 for stereo: the step to the right ear's sample. A mono clip so
        // gives both ears the same one.
        var (samples, two, from) = (sounding.Clip.Samples, sounding.Clip.Channels - 1, sounding.From);
        var (toLeft, toRight) = (sounding.Note.Left / short.MaxValue, sounding.Note.Right / short.MaxValue);
        // A low-pass of one pole: at strength .4 the output goes .59 of the way to each new
        // sample, from about .88 up the whole way, which leaves the highs alone.
        var touch = MathF.Min(1, .25f + sounding.Note.Strength * .85f);
        var end = Math.Min(Block, from + sounding.Clip.Frames);
        for (var i = Math.Max(from, 0); i < end; i++)
        {
            var sample = (i - from) * (1 + two);
            left[i] += sounding.Left += (samples[sample] * toLeft - sounding.Left) * touch;
            right[i] += sounding.Right += (samples[sample + two] * toRight - sounding.Right) * touch;
        }
        // A note that begins at 40 fills 24 frames and then stands at -24, so the next block reads
        // on from its frame 24.
        sounding.From -= Block;
        return end == Block;
    }
}
