using System.Buffers.Binary;
namespace Brindle.Tests;

/// <summary>What was on the screen, in the format that X calls a window dump.</summary>
sealed class Picture(byte[] dump)
{
    readonly int start = Number(dump, 0) + Number(dump, 19) * 12, line = Number(dump, 12);

    static int Number(byte[] dump, int index) => BinaryPrimitives.ReadInt32BigEndian(dump.AsSpan(index * 4));

    public (int Red, int Green, int Blue) this[int x, int y] => start + y * line + x * 4 is var at ? (dump[at + 2], dump[at + 1], dump[at]) : default;

    /// <summary>How many colours there are on a line: few if nothing was drawn there.</summary>
    public int Colours(int y) => Enumerable.Range(0, Player.Width).Select(x => this[x, y]).Distinct().Count();
}
