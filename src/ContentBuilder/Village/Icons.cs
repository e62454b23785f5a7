using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using Willowmend.ContentBuilder.Art;

namespace Willowmend.ContentBuilder.Village;

/// <summary>Pictures that stand for a look or an area in lists: all pieces at their places, as large as fits.</summary>
sealed class Icons(SourceFile sheet, Func<string, AtlasJob> draw, JobOutput output)
{
    /// <summary>A long thing, as a fence, shows its middle only: so much longer than wide or high it is at most.</summary>
    const float LongestPart = 1.6f;

    /// <summary>The part of the picture that the pieces fill.</summary>
    const float Filled = 0.94f;

    readonly XElement root = new("Sprites");

    internal void Add(string name, IReadOnlyList<Piece> pieces, float size)
    {
        var (lower, upper) = Piece.BoundsOf(pieces);
        var extent = upper - lower;
        extent = Vector2.Min(extent, new Vector2(extent.Y, extent.X) * LongestPart);
        var (middle, scale) = ((lower + upper) / 2, size * Filled / Math.Max(extent.X, extent.Y));
        var sprite = new XElement("Sprite", new XAttribute("name", name), new XAttribute("size", Text(size)), new XAttribute("shadow", "yes"), Layer(pieces[0], "Sprite"), pieces.Skip(1).Select(piece => Layer(piece, "Over")));
        sprite.SetLine(pieces[0].Line);
        root.Add(sprite);

        object Layer(Piece piece, string element)
        {
            var at = ((piece.At + (piece.IsFlat ? Vector2.Zero : new Vector2(0, piece.Size.Y / 2))) - middle) * scale;
            var layer = new List<XAttribute> { new("picture", piece.Picture), new("at", $"{Text(at.X)} {Text(at.Y)}"), new("turn", Text(piece.Turn)), new("flip", piece.IsMirrored ? "yes" : "no") };
            if (piece.Look != "")
                layer.Add(new("look", piece.Look));
            if (piece.Tint != "")
                layer.Add(new("tint", piece.Tint));
            if (element == "Over")
                return new XElement(element, new XAttribute("size", $"{Text(piece.Size.X * scale)} {Text(piece.Size.Y * scale)}"), layer);
            // The first one's own size is that of the whole picture.
            layer.Add(new("fit", Text(piece.Size.X * scale / Math.Min(size, size * piece.Size.X / piece.Size.Y))));
            return layer;
        }
    }

    internal void Draw(string atlas)
    {
        _ = new XDocument(root);
        draw(atlas).Run([.. root.Elements().Select(element => new Declaration(sheet, element, output))]);
    }

    static string Text(float number) => number.ToString("0.###", CultureInfo.InvariantCulture);
}
