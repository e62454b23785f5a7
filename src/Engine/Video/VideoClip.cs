namespace Willowmend.Engine;

/// <summary>
/// A film. Each frame holds only the squares that changed since the one before it, side by side in one JPEG picture; the
/// first holds all.
/// </summary>
public sealed class VideoClip(string name, int width, int height, int rate, byte[][] frames)
{
    /// <summary>Width and height of a square.</summary>
    public const int Square = 16;

    public string Name { get; } = name;
    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>Frames in a second.</summary>
    public int Rate { get; } = rate;

    /// <summary>Every frame as <see cref="VideoFrame"/> writes and reads it.</summary>
    public byte[][] Frames { get; } = frames;

    /// <summary>The path of the sound that belongs to the film, or nothing.</summary>
    public string Sound { get; init; } = "";
}
