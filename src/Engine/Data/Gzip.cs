using System.IO.Compression;

namespace Willowmend.Engine;

/// <summary>Unpacks what came from elsewhere.</summary>
public static class Gzip
{
    /// <summary>Null for more bytes than the limit, however few they were packed into. Throws <see cref="InvalidDataException"/> for damaged ones.</summary>
    public static byte[]? Unpack(byte[] packed, int limit)
    {
        using var packer = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
        using var plain = new MemoryStream();
        var piece = new byte[16 << 10];
        for (int count; (count = packer.Read(piece)) > 0; plain.Write(piece, 0, count))
            if (plain.Length + count > limit)
                return null;
        return plain.ToArray();
    }
}
