using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
namespace QuillmoorGames;

/// <summary>Asks a time server for the time, once, as RFC 4330 says.</summary>
static class SntpClient
{
    public const int Port = 123;
    const int Size = 48;
    const int TransmitTime = 40;                        // where it stands in a reply

    static readonly DateTime era = new(1900, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public static async Task<DateTime> Ask(string server, int port, TimeSpan patience)
    {
        using var enough = new CancellationTokenSource(patience);
        var addresses = await Dns.GetHostAddressesAsync(server, AddressFamily.InterNetwork, enough.Token);
        using var socket = new UdpClient(AddressFamily.InterNetwork);
        socket.Connect(addresses[0], port);
        var request = new byte[Size];
        request[0] = 0x1B;                              // version 3, from a client
        await socket.SendAsync(request, enough.Token);
        return Read((await socket.ReceiveAsync(enough.Token)).Buffer);
    }

    internal static DateTime Read(byte[] reply)
    {
        const int fromServer = 4;
        if (reply.Length != Size || (reply[0] & 7) != fromServer) throw new InvalidDataException("This is no answer of a time server.");
        ulong seconds = BinaryPrimitives.ReadUInt32BigEndian(reply.AsSpan(TransmitTime));
        ulong fraction = BinaryPrimitives.ReadUInt32BigEndian(reply.AsSpan(TransmitTime + 4));
        if (seconds == 0) throw new InvalidDataException("The time server doesn't know the time.");
        return era.AddMilliseconds(seconds * 1000 + (fraction * 1000 >> 32));
    }
}
