using System.Collections.Concurrent;
namespace Brindle.Audio;

/// <summary>
/// The mixing desk: adds up all that sounds. Whoever has a sound device reads from it, on a thread of his own; without one there is
/// no desk, and nothing is worked out.
/// </summary>
sealed class Desk
{
    public const int Rate = Clip.Rate, Block = 128;

    public static Desk? Now;

    /// <summary>For measurements: told of each voice alone, as loud as it goes into the mix, with the number of the block.</summary>
    public Action<Voice, float[], float[], int>? Overheard;
    int blocks;

    sealed class Bus
    {
        public readonly float[] Left = new float[Block], Right = new float[Block];
        public Filter LowLeft = new(Pass.Low), LowRight = new(Pass.Low);
        public Glide Volume;
    }

    readonly ConcurrentQueue<Voice> arriving = new();
    readonly List<Voice> voices = [];
    readonly List<Echo> places = [];                    // those left behind die away
    readonly Bus[] buses = [.. Enum.GetValues<MixerGroup>().Select(_ => new Bus())];
    readonly float[] toPlace = new float[Block], silence = new float[Block];
    readonly Limiter limiter = new();
    float[] left = new float[Block], right = new float[Block];
    Glide volume;
    float loud;                                         // the loudest effect, forgotten within a second
    float cut = Voice.Clear, hush = 1;
    int at = Block;
    SoundSpace? space;
    Echo? here;
    volatile Task<Echo?>? moving;

    public void Add(Voice voice) => arriving.Enqueue(voice);

    /// <summary>What answers the effects from now on.</summary>
    public void Enter(SoundSpace? next)
    {
        if (next == space) return;
        space = next;
        moving = next is null ? Task.FromResult<Echo?>(null) : Workshop.Order<Echo>(next, () => new(next.Reply));
    }

    /// <summary>The next samples, left and right in turn.</summary>
    public void Read(Span<float> to)
    {
        for (var i = 0; i < to.Length; i += 2, at++)
        {
            if (at == Block) Mix();
            (to[i], to[i + 1]) = (left[at], right[at]);
        }
    }

    void Mix()
    {
        at = 0;
        blocks++;
        left.AsSpan().Clear();
        right.AsSpan().Clear();
        volume.Aim(Loop.Paused ? 0 : Mixer.GlobalVolume);
        if (Loop.Paused && volume.Silent) return;       // everything stands still
        foreach (var bus in buses)
        {
            bus.Left.AsSpan().Clear();
            bus.Right.AsSpan().Clear();
        }
        Sing();
        Answer();
        Slow();
        Sum();
        limiter.Run(ref left, ref right);
    }

    void Sing()
    {
        toPlace.AsSpan().Clear();
        while (arriving.TryDequeue(out var voice)) voices.Add(voice);
        for (var i = voices.Count - 1; i >= 0; i--)
            if (!Sing(voices[i])) voices.RemoveAt(i);
    }

    bool Sing(Voice voice)
    {
        var bus = buses[(int)voice.Group];
        try { return Overheard == null ? voice.Mix(bus.Left, bus.Right, toPlace) : Overhear(voice, bus, Overheard); }
        catch (Exception e)
        {
            MainThread.Post(() => Log.Error("Sound", e));
            return false;
        }
    }

    bool Overhear(Voice voice, Bus bus, Action<Voice, float[], float[], int> told)
    {
        var (ownLeft, ownRight) = (new float[Block], new float[Block]);
        var more = voice.Mix(ownLeft, ownRight, toPlace);
        Level.Add(bus.Left, ownLeft);
        Level.Add(bus.Right, ownRight);
        var gain = Mixer.Volume(voice.Group) * Way(voice.Group) * Mixer.GlobalVolume;
        Level.Scale(ownLeft, gain);
        Level.Scale(ownRight, gain);
        told(voice, ownLeft, ownRight, blocks);
        return more;
    }

    void Answer()
    {
        if (moving is { IsCompleted: true, Result: var next })
        {
            (moving, here) = (null, next);
            if (next != null) places.Add(next);
        }
        var effects = buses[(int)MixerGroup.Effects];
        foreach (var place in places) place.Run(place == here ? toPlace : silence, effects.Left, effects.Right);
        places.RemoveAll(place => place != here && place.Silent);
    }

    /// <summary>In slow motion the air gets thick.</summary>
    void Slow()
    {
        var pace = Mixer.Pace;
        cut += (Voice.Clear * pace * pace - cut) * .03f;
        if (cut > Voice.Clear * .98f) return;
        foreach (var bus in buses.AsSpan(0, (int)MixerGroup.Interface))
        {
            bus.LowLeft.Tune(cut);
            bus.LowRight.Tune(cut);
            for (var i = 0; i < Block; i++) (bus.Left[i], bus.Right[i]) = (bus.LowLeft.Next(bus.Left[i]), bus.LowRight.Next(bus.Right[i]));
        }
    }

    /// <summary>The world is hushed while time stands still, and music gives way to what is loud and to who speaks.</summary>
    float Way(MixerGroup group) => group switch
    {
        MixerGroup.Effects => Time.Scale == 0 ? .15f : 1,
        MixerGroup.Music => hush * (1 - .45f * MathF.Min(1, loud * 3)),
        _ => 1,
    };

    void Sum()
    {
        hush += (Level.Factor(-Mixer.Hush) - hush) * .008f;         // in a third of a second
        loud = MathF.Max(Level.Peak(buses[(int)MixerGroup.Effects].Left), loud * MathF.Exp(-Block / (.35f * Rate)));
        for (var group = 0; group < buses.Length; group++)
        {
            var bus = buses[group];
            bus.Volume.Aim(Mixer.Volume((MixerGroup)group) * Way((MixerGroup)group));
            for (var i = 0; i < Block; i++)
            {
                var now = bus.Volume.Next();
                left[i] += bus.Left[i] * now;
                right[i] += bus.Right[i] * now;
            }
        }
        for (var i = 0; i < Block; i++)
        {
            var now = volume.Next();
            left[i] *= now;
            right[i] *= now;
        }
    }
}
