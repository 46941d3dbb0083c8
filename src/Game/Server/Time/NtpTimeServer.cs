/*
 * Asks a host for the time with a single UDP datagram and reads the transmit time out of the
 * reply. GetTimeAsync moves the blocking GetTime to the thread pool. A failed lookup or a timeout
 * is logged there and gives InvalidDateTime, so the task itself does not fail.
 */
using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;

namespace Varrow;

/// <summary>A host that speaks the network time protocol.</summary>
public sealed class NtpTimeServer(string server, int port = 123) : ITimeServer
{
    /// <summary>In milliseconds.</summary>
    public const int Timeout = 3000;

    private const int MessageBytes = 48, TransmitTimeAt = 40;

    /// <summary>Version 3, asked by a client.</summary>
    private const byte Question = 0x1B;

    private static readonly DateTime Start = new(1900, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public string Server => server;

    public string Name => server;

    public Task<DateTime> GetTimeAsync() => Task.Run(GetTime);

    private DateTime GetTime()
    {
        try
        {
            byte[] message = new byte[MessageBytes];
            message[0] = Question;
            using Socket socket = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { ReceiveTimeout = Timeout };
            socket.Connect(new IPEndPoint(Dns.GetHostAddresses(server, AddressFamily.InterNetwork)[0], port));
            socket.Send(message);
            // Blocks until a datagram comes; after Timeout milliseconds without one it throws into
            // the catch below. The reply overwrites the question in the same buffer.
            socket.Receive(message);
            return Read(message.AsSpan(TransmitTimeAt));
        }
        catch (Exception exception)
        {
            Logger.Error<NtpTimeServer>("{0}", exception);
            return AdhocTimeServer.InvalidDateTime;
        }
    }

    /// <summary>Whole seconds, then a fraction in parts of 2^32.</summary>
    private static DateTime Read(ReadOnlySpan<byte> time)
    {
        ulong seconds = BinaryPrimitives.ReadUInt32BigEndian(time), fraction = BinaryPrimitives.ReadUInt32BigEndian(time[4..]);
        // A fraction of 2^31 gives 2^31 * 1000 >> 32 = 500 milliseconds; ulong keeps the product
        // from overflowing.
        return Start.AddMilliseconds(seconds * 1000 + (fraction * 1000 >> 32));
    }
}
