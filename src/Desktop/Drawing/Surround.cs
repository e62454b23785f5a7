using System.Numerics;
using Raylib_cs;
using Color = Raylib_cs.Color;

namespace Willowmend.Desktop.Drawing;

/// <summary>Fills what the layout leaves free of the window: the village's land goes on there, in the shade of a wooden frame.</summary>
sealed class Surround
{
    const float EdgeWidth = 10;

    /// <summary>Where the hills of the village stand, in units of the layout from its upper edge.</summary>
    const float Horizon = 395, HillsWidth = 800, HillsHeight = 240;

    /// <summary>The ground on one side, and how many groves and beds stand on both.</summary>
    const float GroundWidth = 1500, GroundHeight = 1000;
    const int Groups = 44;

    /// <summary>The wood along the horizon.</summary>
    const float WoodStep = 26, WoodDepth = 24;

    /// <summary>Nothing stands half behind the frame.</summary>
    const float NextToFrame = 60;

    /// <summary>Neighbours of a grove stand in a spiral, each further than the last.</summary>
    const float GoldenAngle = 2.4f;

    static readonly Color shade = new(0x8E, 0x8A, 0x84, 0xFF);
    static readonly Color edge = new(0x8A, 0x5A, 0x34, 0xFF);
    static readonly Color light = new(0xC9, 0x9A, 0x62, 0xFF);

    static readonly int[] sides = [-1, 1];

    /// <summary>What grows together, and how far apart.</summary>
    static readonly (float Apart, string[] Names)[] groups =
    [
        (62, ["Tree", "Fir", "Tree", "Fir", "Fir", "Tree", "Fir", "Tree", "Fir"]),
        (30, ["Tulip", "Tulip", "Tulip", "Tulip", "Tulip"]),
        (56, ["Fir", "Fir", "Tree", "Fir", "Fir", "Fir"]),
        (34, ["Rock", "Mushroom", "Rock", "Mushroom"]),
        (64, ["Tree", "Tree", "Fir", "Tree", "Tree", "Tree", "Fir"]),
        (32, ["Sunflower", "Sunflower", "Sunflower", "Sunflower", "Sunflower", "Sunflower"]),
        (60, ["Fir", "Tree", "Fir", "Fir", "Tree"]),
        (30, ["Rose", "Rose", "Rose", "Rose"]),
    ];

    /// <summary>What stands on the ground to the right (x above 0) and left of the frame, the farthest first.</summary>
    static readonly (string Name, Vector2 At)[] things = [.. Wood().Concat(Enumerable.Range(0, Groups).SelectMany(Group)).OrderBy(thing => thing.At.Y)];

    readonly Dictionary<string, Sprite> sprites = [];

    public void Draw(Area layout)
    {
        Raylib.ClearBackground(shade);
        if (layout.X <= 0 && layout.Y <= 0)
            return;
        // The library scales for the window that it asked for, which a small screen may not have given.
        Rlgl.LoadIdentity();
        var size = GameWindow.Size;
        var (width, height) = (size.X, size.Y);
        var unit = size / new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        var inside = new Rectangle(layout.X * unit.X, layout.Y * unit.Y, layout.Width * unit.X, layout.Height * unit.Y);
        var scale = inside.Height / Layout.Height;
        var horizon = inside.Y + Horizon * scale;
        Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
        Draw("Sky", new(0, 0, width, horizon));
        Draw("Ground", new(0, horizon, width, height - horizon));
        DrawHills(inside, horizon, scale, width);
        foreach (var (name, at) in things)
            DrawThing(name, new(inside.X + (at.X > 0 ? inside.Width : 0) + at.X * scale, inside.Y + at.Y * scale), scale * Near(at.Y));
        Raylib.EndBlendMode();
        Raylib.DrawRectangleLinesEx(Grown(inside, EdgeWidth), EdgeWidth, edge);
        Raylib.DrawRectangleLinesEx(Grown(inside, EdgeWidth), 2, light);
    }

    /// <summary>Every second chain of hills is turned round, so that each goes on where its neighbour ends.</summary>
    void DrawHills(Rectangle inside, float horizon, float scale, float width)
    {
        var (length, height) = (HillsWidth * scale, HillsHeight * scale);
        var middle = inside.X + (inside.Width - length) / 2;
        var around = (int)MathF.Ceiling(middle / length);
        for (var i = -around; i <= around; i++)
            Draw("Hills", new(middle + i * length, horizon - height, length, height), isTurned: i % 2 != 0);
    }

    void DrawThing(string name, Vector2 foot, float scale)
    {
        if (Find(name) is { } sprite)
            Draw(name, new(foot.X - sprite.Size.X * scale / 2, foot.Y - sprite.Size.Y * scale, sprite.Size.X * scale, sprite.Size.Y * scale));
    }

    void Draw(string name, Rectangle place, bool isTurned = false)
    {
        if (Find(name) is not { } sprite)
            return;
        var (texture, part) = (sprite.Texture, sprite.Pixels);
        var card = new Texture2D { Id = CardTexture.Of(texture), Width = texture.Width, Height = texture.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
        Raylib.DrawTexturePro(card, new(part.Min.X, part.Min.Y, isTurned ? -part.Size.X : part.Size.X, part.Size.Y), place, Vector2.Zero, 0, shade);
    }

    /// <summary>Null until the game has its pictures.</summary>
    Sprite? Find(string name)
    {
        if (!sprites.TryGetValue(name, out var sprite) && Runtime.Current.Assets.Sprite("SceneAtlas/" + name) is { } found)
            sprites[name] = sprite = found;
        return sprite;
    }

    /// <summary>How large things look that stand at this height.</summary>
    static float Near(float y) => 0.35f + (y - Horizon) / GroundHeight * 0.85f;

    static IEnumerable<(string Name, Vector2 At)> Wood() =>
        from i in Enumerable.Range(1, (int)(GroundWidth / WoodStep))
        from side in sides
        select (i * 5 % 7 < 3 ? "Tree" : "Fir", new Vector2(side * i * WoodStep, Horizon + 12 + i * 0.618f % 1 * WoodDepth));

    /// <summary>One grove or bed. These two steps scatter them evenly.</summary>
    static IEnumerable<(string Name, Vector2 At)> Group(int index)
    {
        var middle = new Vector2((index * 0.7549f % 1 * 2 - 1) * GroundWidth, Horizon + 90 + index * 0.5698f % 1 * GroundHeight);
        var (apart, names) = groups[(int)(index * index * 0.618f % 1 * groups.Length)];
        return names
            .Select((name, i) => (name, middle + new Vector2(MathF.Cos(i * GoldenAngle) * 1.5f, MathF.Sin(i * GoldenAngle) * 0.7f) * apart * Near(middle.Y) * MathF.Sqrt(i)))
            .Where(thing => MathF.Abs(thing.Item2.X) > NextToFrame);
    }

    static Rectangle Grown(Rectangle box, float by) => new(box.X - by, box.Y - by, box.Width + by * 2, box.Height + by * 2);
}
