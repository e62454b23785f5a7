using System.Numerics;
using Raylib_cs;
using Color = Willowmend.Engine.Color;

namespace Willowmend.Desktop;

/// <summary>The window's icon: a willow leaf on a green badge, painted when the window opens.</summary>
static unsafe class AppIcon
{
    const int Size = 64;

    static readonly Color edge = Color.Parse("#2F7F1C");
    static readonly Color badge = Color.Parse("#5CC436");
    static readonly Color leaf = Color.Parse("#FFF8EA");

    public static void Show()
    {
        fixed (byte* pixels = Paint())
            Raylib.SetWindowIcon(new Raylib_cs.Image { Data = pixels, Width = Size, Height = Size, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
    }

    public static byte[] Png() => PictureFile.Png(Size, Size, Paint());

    static byte[] Paint()
    {
        var pixels = new byte[Size * Size * 4];
        for (var i = 0; i < Size * Size; i++)
        {
            var color = At(new Vector2(i % Size + 0.5f, i / Size + 0.5f) / Size * 2 - Vector2.One);
            pixels[i * 4] = (byte)(color.R * 255);
            pixels[i * 4 + 1] = (byte)(color.G * 255);
            pixels[i * 4 + 2] = (byte)(color.B * 255);
            pixels[i * 4 + 3] = (byte)(color.A * 255);
        }
        return pixels;
    }

    /// <summary>The colour at a point from -1 to 1, y down.</summary>
    static Color At(Vector2 point)
    {
        var corner = Vector2.Max(Vector2.Abs(point) - new Vector2(0.55f), Vector2.Zero).Length() - 0.42f;
        var color = Color.Mix(edge, badge, Inside(corner + 0.1f));
        // A leaf is what two circles share; it leans to the right, and a vein runs along it.
        var turned = Vector2.Transform(point, Matrix3x2.CreateRotation(-0.7f));
        var shape = MathF.Max((turned - new Vector2(0.62f, 0)).Length(), (turned + new Vector2(0.62f, 0)).Length()) - 0.95f;
        var vein = MathF.Max(MathF.Abs(turned.X) - 0.02f, -0.35f - turned.Y);
        return Color.Mix(color, leaf, Inside(shape) * (1 - Inside(vein))).WithAlpha(Inside(corner));
    }

    static float Inside(float distance) => Math.Clamp(0.5f - distance * Size / 2, 0, 1);
}
