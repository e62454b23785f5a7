using System.IO.Compression;
using Google.Protobuf;
using Willowmend.Engine;

namespace Willowmend.GameServer;

/// <summary>Packs and unpacks the bodies that travel between client and server: protobuf, gzip where it pays, RC4.</summary>
sealed class Envelope(byte[] secret)
{
    const int GzipAbove = 1024;

    /// <summary>Reads a request. Throws when it is damaged, written with another secret or longer than the limit.</summary>
    public IMessage Open(MessageParser parser, byte[] body, bool gzipped, int limit)
    {
        if (body.Length > limit)
            throw new ApiError(ErrorCode.ParameterError, "the body is too long");
        try
        {
            var plain = Rc4.Apply(secret, body);
            return parser.ParseFrom(gzipped && plain.Length > 0 ? Unzip(plain, limit) : plain);
        }
        catch (Exception error) when (error is InvalidProtocolBufferException or InvalidDataException)
        {
            throw new ApiError(ErrorCode.ParameterError, "the body cannot be read");
        }
    }

    /// <summary>Writes an answer, and says whether it was gzipped.</summary>
    public byte[] Seal(IMessage? message, bool mayGzip, out bool gzipped)
    {
        var plain = message?.ToByteArray() ?? [];
        gzipped = mayGzip && plain.Length > GzipAbove;
        return Rc4.Apply(secret, gzipped ? Zip(plain) : plain);
    }

    static byte[] Zip(byte[] plain)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest))
            gzip.Write(plain);
        return packed.ToArray();
    }

    static byte[] Unzip(byte[] packed, int limit)
    {
        using var gzip = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
        using var plain = new MemoryStream();
        var buffer = new byte[16 * 1024];
        for (int read; (read = gzip.Read(buffer)) > 0;)
        {
            if (plain.Length + read > limit)
                throw new ApiError(ErrorCode.ParameterError, "the body is too long");
            plain.Write(buffer, 0, read);
        }
        return plain.ToArray();
    }
}
