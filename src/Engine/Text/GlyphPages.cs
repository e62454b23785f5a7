using System.Runtime.CompilerServices;

namespace Willowmend.Engine;

/// <summary>
/// The textures that hold the fields of all letters seen so far, whatever their font: four letters lie on each other,
/// one in each channel. Nearly every game fits on one page, so that labels of any mix are drawn together.
/// </summary>
sealed class GlyphPages
{
    const int Width = 2048;
    const int Height = 512;
    const int Channels = 4;
    const int Gap = 1;

    static readonly PerRuntime<GlyphPages> current = new(() => new());

    readonly Dictionary<(FontFace, int), Spot> spots = [];
    readonly List<Shelf> shelves = [];
    Texture? page;
    int channel = -1;
    int top = Height;
    byte[] field = new byte[128 * 128];

    internal static GlyphPages Current => current.Value;

    /// <summary>Where the field of a face's sign lies. It is unpacked when it is first asked for.</summary>
    internal Spot Find(FontFace face, int index)
    {
        if (!spots.TryGetValue((face, index), out var spot))
            spots[(face, index)] = spot = Place(face, index);
        return spot;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Spot Place(FontFace face, int index)
    {
        var (width, height) = (face.Signs[index].Width, face.Signs[index].Height);
        var shelf = FindShelf(width + Gap, height + Gap);
        var left = shelf.Used;
        shelf.Used += width + Gap;
        if (field.Length < width * height)
            field = new byte[width * height];
        var letter = field.AsSpan(0, width * height);
        try { face.ReadField(index, letter); }
        catch (Exception error) when (error is InvalidDataException or ArgumentException)
        {
            Log.Error($"The letter U+{face.Signs[index].Sign:X4} is damaged in its font, and a box stands in for it: {error.Message}");
            letter.Fill(byte.MaxValue);
        }
        var pixels = page!.Pixels!;
        for (var y = 0; y < height; y++)
        {
            var at = ((shelf.Top + y) * Width + left) * Channels + channel;
            for (var x = 0; x < width; x++)
                pixels[at + x * Channels] = letter[y * width + x];
        }
        // With the empty row below, which smooth edges touch.
        page.Changed(shelf.Top, height + Gap);
        return new(page, (uint)channel, left, shelf.Top);
    }

    /// <summary>The lowest shelf that is high and free enough; a new one, a new channel or a new page when none is.</summary>
    Shelf FindShelf(int width, int height)
    {
        Shelf? best = null;
        foreach (var shelf in shelves)
            if (shelf.Height >= height && shelf.Used + width <= Width && shelf.Height < (best?.Height ?? int.MaxValue))
                best = shelf;
        if (best != null && (best.Height <= height * 5 / 4 || top + height > Height))
            return best;
        if (top + height > Height)
            StartChannel();
        best = new Shelf(top, height);
        top += height;
        shelves.Add(best);
        return best;
    }

    void StartChannel()
    {
        channel = (channel + 1) % Channels;
        if (channel == 0)
            page = new Texture("letters", Width, Height, new byte[Width * Height * Channels]) { IsData = true, FillsUp = true };
        top = 0;
        shelves.Clear();
    }

    /// <summary>The upper left corner of a field.</summary>
    internal readonly record struct Spot(Texture Page, uint Channel, int Left, int Top);

    sealed class Shelf(int top, int height)
    {
        internal readonly int Top = top;
        internal readonly int Height = height;
        internal int Used;
    }
}
