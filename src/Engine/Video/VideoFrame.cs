using System.Buffers.Binary;

namespace Willowmend.Engine;

/// <summary>The changed squares of one frame: their numbers, counted in rows from the top left, and one picture that holds them in rows too.</summary>
public static class VideoFrame
{
    const int Square = VideoClip.Square;

    /// <summary>How many squares lie beside each other in the picture of this many.</summary>
    public static int Columns(int squares) => (int)Math.Ceiling(Math.Sqrt(squares));

    /// <param name="picture">The squares as a JPEG picture; empty when there are none.</param>
    public static byte[] Write(IReadOnlyList<int> squares, byte[] picture)
    {
        var frame = new byte[2 + squares.Count * 2 + picture.Length];
        BinaryPrimitives.WriteUInt16LittleEndian(frame, (ushort)squares.Count);
        for (var i = 0; i < squares.Count; i++)
            BinaryPrimitives.WriteUInt16LittleEndian(frame.AsSpan(2 + i * 2), (ushort)squares[i]);
        picture.CopyTo(frame, 2 + squares.Count * 2);
        return frame;
    }

    /// <summary>Unpacks a frame's picture, which is the slow part and may be done on any thread. Null when nothing changed.</summary>
    public static Texture? Unpack(VideoClip clip, int index)
    {
        var frame = clip.Frames[index];
        if (frame.Length < 2 || Count(frame) is var count && frame.Length < 2 + count * 2)
            throw new InvalidDataException($"Frame {index} of the video \"{clip.Name}\" is cut short.");
        if (count == 0)
            return null;
        var picture = PictureFile.Read($"{clip.Name}, frame {index}", frame[(2 + count * 2)..]);
        var columns = Columns(count);
        if (picture.Width != columns * Square || picture.Height < (count + columns - 1) / columns * Square)
            throw new InvalidDataException($"Frame {index} of the video \"{clip.Name}\" has a picture of the wrong size.");
        return picture;
    }

    /// <summary>Lays the squares of an unpacked frame over the one before it.</summary>
    public static void Lay(VideoClip clip, int index, Texture squares, byte[] pixels)
    {
        var frame = clip.Frames[index];
        var count = Count(frame);
        var columns = Columns(count);
        var across = (clip.Width + Square - 1) / Square;
        for (var i = 0; i < count; i++)
        {
            var square = BinaryPrimitives.ReadUInt16LittleEndian(frame.AsSpan(2 + i * 2));
            var (x, y) = (square % across * Square, square / across * Square);
            var width = Math.Min(Square, clip.Width - x);
            for (var row = 0; row < Square && y + row < clip.Height; row++)
                squares.Pixels.AsSpan(((i / columns * Square + row) * squares.Width + i % columns * Square) * 4, width * 4)
                    .CopyTo(pixels.AsSpan(((y + row) * clip.Width + x) * 4));
        }
    }

    static int Count(byte[] frame) => BinaryPrimitives.ReadUInt16LittleEndian(frame);
}
