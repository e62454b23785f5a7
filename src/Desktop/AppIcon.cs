using System.Buffers.Binary;
using Raylib_cs;

namespace Willowmend.Desktop;

/// <summary>The icon of the window and of the menu's entry. Windows shows the same one for the program's file.</summary>
static unsafe class AppIcon
{
    public static void Show()
    {
        var picture = PictureFile.Read("icon", Png());
        fixed (byte* pixels = picture.Pixels)
            Raylib.SetWindowIcon(new Raylib_cs.Image { Data = pixels, Width = picture.Width, Height = picture.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
    }

    /// <summary>The first picture of the icon file. Its length and place end the first entry of the list with which such a file begins.</summary>
    public static byte[] Png()
    {
        using var resource = typeof(AppIcon).Assembly.GetManifestResourceStream("Willowmend.ico")!;
        var file = new byte[resource.Length];
        resource.ReadExactly(file);
        var (length, place) = (BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(14)), BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(18)));
        return file[place..(place + length)];
    }
}
