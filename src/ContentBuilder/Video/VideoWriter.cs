/*
 * Reduces a film to its changed squares, packed as one JPEG per frame. Add compares each frame
 * with the bitmap of what was last sent, gathers the differing squares into a small picture and
 * starts a task to encode it. Frames must come in film order, one call at a time, as every call
 * updates that bitmap.
 */
using SkiaSharp;

namespace Willowmend.ContentBuilder.Video;

/// <summary>Packs drawn frames one after the other: of each only the squares that differ from what a player already shows.</summary>
sealed class VideoWriter(int width, int height)
{
    const int Square = VideoClip.Square, Quality = 82, LeastDifference = 5;

    readonly int across = (width + Square - 1) / Square, down = (height + Square - 1) / Square;
    /// <summary>
    /// Holds the source pixels of each square when it was last sent, so slow changes add up: a
    /// channel going 100, 103, 106 is skipped at 103 and sent at 106.
    /// </summary>
    readonly SKBitmap shown = new(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);
    readonly List<Task<byte[]>> frames = [];

    /// <summary>
    /// Waits for all packing to end; the results keep the order of the Add calls, and a failed task
    /// throws here.
    /// </summary>
    public byte[][] Frames => Task.WhenAll(frames).GetAwaiter().GetResult();

    public void Add(SKBitmap frame)
    {
        // The first frame sends every square, as nothing is shown yet. The list is made at once
        // because the comparison must precede the copying below.
        var squares = Enumerable.Range(0, across * down).Where(square => frames.Count == 0 || Differs(frame, square)).ToList();
        // Packing takes longest and goes on beside the next frames.
        var picture = squares.Count == 0 ? null : Collect(frame, squares);
        // The task uses the collected picture, not the frame, which the caller disposes of after
        // Add.
        frames.Add(Task.Run(() => VideoFrame.Write(squares, picture == null ? [] : Pack(picture))));
        foreach (var square in squares)
            Copy(frame, square, shown, square % across * Square, square / across * Square);
    }

    void Copy(SKBitmap frame, int square, SKBitmap to, int x, int y)
    {
        // Squares are numbered row by row from the top left: with 5 across, number 7 is in column
        // 2 of row 1. Those at the right and lower edges may be cut short.
        var (left, top) = (square % across * Square, square / across * Square);
        var length = Math.Min(Square, width - left) * 4;
        for (var row = 0; row < Square && top + row < height; row++)
            frame.GetPixelSpan().Slice((top + row) * frame.RowBytes + left * 4, length).CopyTo(to.GetPixelSpan()[((y + row) * to.RowBytes + x * 4)..]);
    }

    bool Differs(SKBitmap frame, int square)
    {
        var (left, top) = (square % across * Square, square / across * Square);
        var length = Math.Min(Square, width - left) * 4;
        for (var y = top; y < Math.Min(top + Square, height); y++)
        {
            var now = frame.GetPixelSpan().Slice(y * frame.RowBytes + left * 4, length);
            var before = shown.GetPixelSpan().Slice(y * shown.RowBytes + left * 4, length);
            for (var i = 0; i < length; i++)
                if (Math.Abs(now[i] - before[i]) >= LeastDifference)
                    return true;
        }
        return false;
    }

    SKBitmap Collect(SKBitmap frame, List<int> squares)
    {
        var columns = VideoFrame.Columns(squares.Count);
        // Rows are rounded up: 7 squares in 3 columns need 3.
        var picture = new SKBitmap(columns * Square, (squares.Count + columns - 1) / columns * Square, SKColorType.Rgba8888, SKAlphaType.Opaque);
        // Cells without a square, and the rest of cut ones, would otherwise hold undefined pixels.
        picture.Erase(SKColors.Black);
        for (var i = 0; i < squares.Count; i++)
            Copy(frame, squares[i], picture, i % columns * Square, i / columns * Square);
        return picture;
    }

    /// <summary>
    /// Takes over the picture and disposes of it.
    /// </summary>
    static byte[] Pack(SKBitmap picture)
    {
        // Colours in full resolution: at half, readers would mix those of squares that are no neighbours in the film.
        using var whole = picture;
        using var pixels = whole.PeekPixels();
        using var packed = pixels.Encode(new SKJpegEncoderOptions(Quality, SKJpegEncoderDownsample.Downsample444, SKJpegEncoderAlphaOption.Ignore))!;
        return packed.ToArray();
    }
}
