/*
 * Turns what a song's player gives into blocks at the voice's rate, drawing straight lines between
 * samples. Fade and Leap only leave requests, which Read passes on once the player is ready. Idle
 * counts the blocks in which nobody hears the song and at last drops the player; the next Read
 * orders another and gives it the layers' last volumes.
 */
namespace Brindle.Audio;

/// <summary>Plays a song as soon as its beginning is worked out. One that has been silent for a while is let go with all its notes, and begins anew.</summary>
sealed class SongVoice(Func<Task<Player?>> make, MixerGroup group) : Voice(group)
{
    const int Patience = 4 * Clip.Rate / Block;         // blocks

    Task<Player?>? making = make();
    int unheard;
    volatile int leap = -1;
    readonly Dictionary<string, float> layers = [];     // as they were faded last
    readonly float[] read = new float[Player.Block * 2];
    readonly List<(string Layer, float Volume, float Seconds)> fades = [];
    float fromLeft, fromRight, toLeft, toRight;
    double between = 1;
    int at = Player.Block;

    public void Fade(string layer, float volume, float seconds)
    {
        lock (fades) fades.Add((layer, volume, seconds));
    }

    public void Leap(int line) => leap = line;

    /// <summary>
    /// Mix doesn't ask this of a held voice, so a paused song keeps its player and its place.
    /// </summary>
    protected override bool Idle()
    {
        if (++unheard == Patience) (making, at) = (null, Player.Block);
        return true;
    }

    protected override bool Read(float rate)
    {
        unheard = 0;
        if (making == null)
        {
            making = make();
            // They go in front and take no time, so that fades asked for meanwhile have the last
            // word.
            lock (fades) fades.InsertRange(0, layers.Select(layer => (layer.Key, layer.Value, 0f)));
        }
        if (!making.IsCompleted || making.Result is { Ready: false })
        {
            left.AsSpan().Clear();
            right.AsSpan().Clear();
            return true;
        }
        // Null means it couldn't be made, which ends the voice.
        if (making.Result is not { } player) return false;
        lock (fades)
        {
            foreach (var (layer, volume, seconds) in fades)
            {
                player.Fade(layer, volume, seconds);
                layers[layer] = volume;
            }
            fades.Clear();
        }
        if (leap >= 0) player.Leap(leap);
        leap = -1;
        for (var i = 0; i < Block; i++, between += rate)
        {
            // At rate .5 every second pass takes a new sample, at 2 each later pass takes two.
            // Starting at 1 makes the first pass fetch one.
            for (; between >= 1; between--) Next(player);
            var part = (float)between;
            (left[i], right[i]) = (fromLeft + (toLeft - fromLeft) * part, fromRight + (toRight - fromRight) * part);
        }
        return !player.Over;
    }

    void Next(Player player)
    {
        if (at == Player.Block)
        {
            player.Read(read);
            at = 0;
        }
        (fromLeft, fromRight, toLeft, toRight) = (toLeft, toRight, read[2 * at], read[2 * at + 1]);
        at++;
    }
}
