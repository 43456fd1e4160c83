/*
 * Holds finished audio and carries it between three shapes: float channels, 16-bit samples in
 * turn, and a WAVE file. From packs the channels and Channel unpacks one; ToWave and FromWave
 * write and read the file, and both count on the same header of 44 bytes.
 */
using System.Runtime.InteropServices;
namespace Brindle.Audio;

/// <summary>Finished sound: 16-bit samples, those of the ears in turn.</summary>
sealed record Clip(short[] Samples, int Channels)
{
    public const int Rate = 48000;
    const int Header = 44;

    public int Frames => Samples.Length / Channels;
    public float Seconds => (float)Frames / Rate;

    public static Clip From(params float[][] channels)
    {
        // The first channel sets the length, so the others must be at least as long. In stereo,
        // sample 5 is frame 2 of channel 1.
        var samples = new short[channels[0].Length * channels.Length];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (short)Math.Clamp(MathF.Round(channels[i % channels.Length][i / channels.Length] * short.MaxValue), -short.MaxValue, short.MaxValue);
        return new(samples, channels.Length);
    }

    public float[] Channel(int which)
    {
        var line = new float[Frames];
        // The remainder lets a mono clip answer for the right ear as well.
        for (var i = 0; i < line.Length; i++) line[i] = (float)Samples[i * Channels + which % Channels] / short.MaxValue;
        return line;
    }

    public byte[] ToWave()
    {
        var data = MemoryMarshal.AsBytes(Samples.AsSpan());
        using var file = new MemoryStream(Header + data.Length);
        using var to = new BinaryWriter(file);
        // The RIFF size leaves out the first 8 bytes of the file, so it is 36 plus the data.
        to.Write("RIFF"u8); to.Write(Header - 8 + data.Length); to.Write("WAVEfmt "u8); to.Write(16);
        to.Write((short)1); to.Write((short)Channels); to.Write(Rate); to.Write(Rate * Channels * 2); to.Write((short)(Channels * 2)); to.Write((short)16);
        // FromWave compares this length with that of the file to tell whether it was cut off.
        to.Write("data"u8); to.Write(data.Length); to.Write(data);
        return file.ToArray();
    }

    /// <summary>Reads back what <see cref="ToWave"/> wrote; null if it was cut off.</summary>
    public static Clip? FromWave(byte[] file) =>
        file.Length <= Header || BitConverter.ToInt32(file, Header - 4) != file.Length - Header ? null
            : new(MemoryMarshal.Cast<byte, short>(file.AsSpan(Header)).ToArray(), file[22]);
}
