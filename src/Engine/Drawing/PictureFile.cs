using StbImageSharp;
using StbImageWriteSharp;

namespace Willowmend.Engine;

/// <summary>Reads and writes PNG and JPEG. Pixels are rows from top to bottom, four bytes each, as textures keep them.</summary>
public static class PictureFile
{
    /// <summary>Makes a texture of the picture's own size. Throws <see cref="InvalidDataException"/> for anything but a PNG or JPEG.</summary>
    public static Texture Read(string name, byte[] file)
    {
        ImageResult picture;
        try
        {
            picture = ImageResult.FromStream(new Bytes(file), StbImageSharp.ColorComponents.RedGreenBlueAlpha);
        }
        catch (Exception error)
        {
            throw new InvalidDataException($"\"{name}\" is no picture that can be read: {error.Message}", error);
        }
        return new(name, picture.Width, picture.Height, picture.Data);
    }

    public static byte[] Png(int width, int height, byte[] pixels)
    {
        using var file = new MemoryStream();
        new ImageWriter().WritePng(pixels, width, height, StbImageWriteSharp.ColorComponents.RedGreenBlueAlpha, file);
        return file.ToArray();
    }

    /// <summary>Quality goes from 1 to 100. Clear parts become black, for JPEG knows no alpha.</summary>
    public static byte[] Jpeg(int width, int height, byte[] pixels, int quality)
    {
        using var file = new MemoryStream();
        new ImageWriter().WriteJpg(pixels, width, height, StbImageWriteSharp.ColorComponents.RedGreenBlueAlpha, file, Math.Clamp(quality, 1, 100));
        return file.ToArray();
    }

    public static byte[] Tga(int width, int height, byte[] pixels)
    {
        using var file = new MemoryStream();
        new ImageWriter().WriteTga(pixels, width, height, StbImageWriteSharp.ColorComponents.RedGreenBlueAlpha, file);
        return file.ToArray();
    }

    /// <summary>Keeps the reader within the file. Once it has skipped a part that is cut short, it would look for the next one for ever.</summary>
    sealed class Bytes(byte[] file) : MemoryStream(file, writable: false)
    {
        public override long Seek(long offset, SeekOrigin loc) => Position = Math.Min(base.Seek(offset, loc), Length);
    }
}
