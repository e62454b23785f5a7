using StbImageSharp;
using StbImageWriteSharp;

namespace Willowmend.Engine;

/// <summary>Reads and writes PNG and JPEG. Pixels are rows from top to bottom, four bytes each, as textures keep them.</summary>
public static class PictureFile
{
    /// <summary>Makes a texture of the picture's own size. Throws <see cref="InvalidDataException"/> for anything but a PNG or JPEG.</summary>
    /// <param name="name">What the texture is called.</param>
    /// <param name="file">All that the file holds.</param>
    /// <param name="mostPixels">A picture with more on a side is refused, too, before it takes any memory.</param>
    public static Texture Read(string name, byte[] file, int? mostPixels = null)
    {
        ImageResult picture;
        try
        {
            if (mostPixels != null && ImageInfo.FromStream(new Bytes(file)) is { } size && Math.Max(size.Width, size.Height) > mostPixels)
                throw new InvalidDataException($"\"{name}\" has {size.Width} x {size.Height} pixels, more than {mostPixels} on a side.");
            picture = ImageResult.FromStream(new Bytes(file), StbImageSharp.ColorComponents.RedGreenBlueAlpha);
        }
        catch (Exception error) when (error is not InvalidDataException)
        {
            throw new InvalidDataException($"\"{name}\" is cut short, or no picture that can be read.", error);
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
