namespace Willowmend.Engine;

/// <summary>
/// A picture in memory that the desktop takes to the graphics card when it is first drawn. Pixels are rows from top to
/// bottom, four bytes each: red, green, blue, alpha, with the colours not multiplied by alpha.
/// </summary>
public class Texture : IDisposable
{
    byte[]? pixels;

    /// <summary>A texture whose pixels are unpacked when somebody needs them. They are gone once the graphics card has them.</summary>
    public Texture(string name, PackedPixels packed) : this(name, packed.Width, packed.Height, null) => Packed = packed;

    public Texture(string name, int width, int height, byte[]? pixels)
    {
        if (pixels != null && pixels.Length != width * height * 4)
            throw new ArgumentException($"The texture \"{name}\" needs {width * height * 4} bytes, but {pixels.Length} were given.");
        Name = name;
        Width = width;
        Height = height;
        this.pixels = pixels;
    }

    public string Name { get; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>Smooth between pixels when scaled; off for sharp blocks.</summary>
    public bool IsSmooth { get; init; } = true;

    /// <summary>Four numbers a pixel instead of a colour: they go to the graphics card as they are, in one size only.</summary>
    public bool IsData { get; init; }

    /// <summary>Nobody shows rows before they have changed, so the others need not be sent.</summary>
    public bool FillsUp { get; init; }

    /// <summary>Told once, by whoever is about to show the texture.</summary>
    internal Action<Texture>? Wanted { get; set; }

    /// <summary>Gives the same picture from another bundle, once the own one was found damaged.</summary>
    internal Func<Texture?>? Spare { get; set; }

    /// <summary>The pixels as they were stored, until the graphics card has them; null for a texture that was not loaded.</summary>
    public PackedPixels? Packed { get; private set; }

    /// <summary>Null for a texture that only lives on the graphics card.</summary>
    public byte[]? Pixels => pixels ??= Packed?.Unpack();

    /// <summary>Grows whenever the pixels change, so that the desktop sends them again.</summary>
    public int Version { get; private set; }

    /// <summary>What the desktop keeps for this texture on the graphics card.</summary>
    public IDisposable? Card { get; set; }

    public bool IsDisposed { get; private set; }

    /// <summary>The rows, first and behind the last, that changed since the desktop last took them.</summary>
    public (int First, int End) ChangedRows { get; private set; }

    /// <summary>Says that <see cref="Pixels"/> were written to.</summary>
    public void Changed() => Changed(0, Height);

    /// <summary>Says that these rows of <see cref="Pixels"/> were written to.</summary>
    public void Changed(int firstRow, int rows)
    {
        var (first, end) = ChangedRows;
        ChangedRows = first == end ? (firstRow, firstRow + rows) : (Math.Min(first, firstRow), Math.Max(end, firstRow + rows));
        Version++;
    }

    /// <summary>Says that somebody will show the texture. Any thread may do so.</summary>
    internal void Want()
    {
        var told = Wanted;
        Wanted = null;
        told?.Invoke(this);
    }

    /// <summary>Takes the pixels of another bundle that has this picture, after the own ones were found damaged. False when there is none.</summary>
    public bool TakeSpare()
    {
        if (Spare?.Invoke() is not { Packed: { } packed } other || (packed.Width, packed.Height) != (Width, Height))
            return false;
        (Packed, Spare) = (packed, other.Spare);
        return true;
    }

    /// <summary>Says that the desktop has all rows as they are now.</summary>
    public void Taken()
    {
        ChangedRows = default;
        if (Packed != null)
            (Packed, pixels, Spare) = (null, null, null);
    }

    /// <summary>The pixels as <see cref="Pixels"/> keeps them, read back from the graphics card if they are only there. Clear without a window.</summary>
    public byte[] Read() => Pixels ?? Runtime.Current.Stage.Painter?.Read(this) ?? new byte[Width * Height * 4];

    public void Replace(byte[] newPixels)
    {
        (Packed, pixels) = (null, newPixels);
        Changed();
    }

    /// <summary>Lets go of the pixels, here and on the graphics card.</summary>
    public void Dispose()
    {
        IsDisposed = true;
        (Packed, pixels) = (null, null);
        Card?.Dispose();
        Version++;
    }
}
