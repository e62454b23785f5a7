using System.IO.Compression;
using Google.Protobuf;
using Willowmend.Engine;

namespace Willowmend.GameServer;

/// <summary>Packs and unpacks the bodies that travel between client and server: protobuf, gzip where it pays, RC4.</summary>
sealed class Envelope(byte[] secret)
{
    const int GzipAbove = 1024;

    /// <summary>Clients send 128 events at a time, and less of all else. An empty one is two bytes on the way and a hundred in memory.</summary>
    const int MostMembers = 1000;

    /// <summary>What the client's log says, too. Both secrets are an operator's to set.</summary>
    public const string Unreadable = "the body cannot be read: is the client's secret this server's?";

    /// <summary>Reads a request. Throws when it is damaged, written with another secret or longer than the limit.</summary>
    public IMessage Open(MessageParser parser, byte[] body, bool gzipped, int limit)
    {
        if (body.Length > limit)
            throw new ApiError(ErrorCode.ParameterError, "the body is too long");
        try
        {
            var plain = Rc4.Apply(secret, body);
            if (gzipped && plain.Length > 0)
                plain = Gzip.Unpack(plain, limit) ?? throw new ApiError(ErrorCode.ParameterError, "the body is too long");
            return CountMembers(plain) <= MostMembers
                ? parser.ParseFrom(plain)
                : throw new ApiError(ErrorCode.ParameterError, "the body holds too much at once");
        }
        catch (Exception error) when (error is InvalidProtocolBufferException or InvalidDataException)
        {
            throw new ApiError(ErrorCode.ParameterError, Unreadable);
        }
    }

    /// <summary>Writes an answer, and says whether it was gzipped.</summary>
    public byte[] Seal(IMessage? message, bool mayGzip, out bool gzipped)
    {
        var plain = message?.ToByteArray() ?? [];
        gzipped = mayGzip && plain.Length > GzipAbove;
        return Rc4.Apply(secret, gzipped ? Zip(plain) : plain);
    }

    /// <summary>Reads over a message without making anything of it.</summary>
    static int CountMembers(byte[] plain)
    {
        using var message = new CodedInputStream(plain);
        var count = 0;
        for (; message.ReadTag() != 0; count++)
            message.SkipLastField();
        return count;
    }

    /// <summary>Whether this begins as all gzipped bytes do.</summary>
    public static bool IsPacked(ReadOnlySpan<byte> bytes) => bytes.StartsWith((ReadOnlySpan<byte>)[0x1F, 0x8B]);

    public static byte[] Zip(byte[] plain)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest))
            gzip.Write(plain);
        return packed.ToArray();
    }
}
