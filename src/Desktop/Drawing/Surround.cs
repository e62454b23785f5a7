using System.Numerics;
using Raylib_cs;
using Color = Raylib_cs.Color;

namespace Willowmend.Desktop.Drawing;

/// <summary>Fills what the layout leaves free of the window: dark wood with a lighter edge, like the frame of a picture.</summary>
static class Surround
{
    const float EdgeWidth = 10;

    static readonly Color far = new(0x2E, 0x1E, 0x13, 0xFF);
    static readonly Color near = new(0x54, 0x38, 0x22, 0xFF);
    static readonly Color edge = new(0x8A, 0x5A, 0x34, 0xFF);
    static readonly Color light = new(0xC9, 0x9A, 0x62, 0xFF);

    public static void Draw(Area layout)
    {
        Raylib.ClearBackground(far);
        // The library draws in the window's units, which on fine screens are larger than its pixels.
        var unit = new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()) / new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        var (width, height) = (Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        var (left, top) = ((int)(layout.X * unit.X), (int)(layout.Y * unit.Y));
        if (left > 0)
        {
            Raylib.DrawRectangleGradientH(0, 0, left, height, far, near);
            Raylib.DrawRectangleGradientH(width - left, 0, left, height, near, far);
        }
        if (top > 0)
        {
            Raylib.DrawRectangleGradientV(0, 0, width, top, far, near);
            Raylib.DrawRectangleGradientV(0, height - top, width, top, near, far);
        }
        var inside = new Rectangle(left, top, width - left * 2, height - top * 2);
        Raylib.DrawRectangleLinesEx(Grown(inside, EdgeWidth), EdgeWidth, edge);
        Raylib.DrawRectangleLinesEx(Grown(inside, EdgeWidth), 2, light);
    }

    static Rectangle Grown(Rectangle box, float by) => new(box.X - by, box.Y - by, box.Width + by * 2, box.Height + by * 2);
}
