using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using Willowmend.ContentBuilder.Art;

namespace Willowmend.ContentBuilder.Village;

/// <summary>
/// Collects the pictures that pieces need, each once and as fine as its largest use, and draws them into an atlas. What stands
/// on the ground brings its shadow along.
/// </summary>
sealed class Atlas(SourceFile motionSheet, Func<string, AtlasJob> draw, JobOutput output)
{
    /// <summary>Emoji have 256 pixels, which is this size at two pixels a unit; to store more would be a waste.</summary>
    const float LargestPhoto = 128;

    /// <summary>Drawings up to here have two pixels a unit, larger ones fewer, down to one.</summary>
    const float LargestSharp = 200;

    /// <summary>How wide and high a shadow is for what stands on it, and how far it lies to the right.</summary>
    const float ShadeWidth = 1.04f, ShadeHeight = 0.24f, ShadeAside = 0.05f;

    /// <summary>What is wider than this has no deeper shadow, or houses would seem to float.</summary>
    const float WidestDeepShade = 150;

    /// <summary>Emoji leave so much of their height free below what they show.</summary>
    const float FreeBelowPhoto = 0.055f;

    /// <summary>The clip of a wheel, which goes round its middle; all other things move about their foot.</summary>
    const string Turning = "Turn";

    readonly Dictionary<string, Picture> known = [];
    readonly Dictionary<string, (string Moves, string Comes, string Goes)> motions = ReadMotions(new(motionSheet, output));

    /// <summary>One picture with all that changes it, and its largest use.</summary>
    sealed record Picture(string Name, SourceFile File, Piece Piece)
    {
        internal Vector2 Size { get; set; }

        /// <summary>The look that alone shows it, if only one does.</summary>
        internal string Page { get; set; } = "";
    }

    /// <summary>Makes sure that the atlas will have a picture for the piece.</summary>
    /// <param name="look">Which of a place's looks it belongs to; most players see only one of them.</param>
    internal void Add(SourceFile file, Piece piece, string look = "")
    {
        var name = NameOf(piece);
        if (!known.TryGetValue(name, out var picture))
            known[name] = picture = new(name, file, piece) { Page = look };
        else if (picture.Page != look)
            picture.Page = "";
        picture.Size = Vector2.Max(picture.Size, piece.Size);
    }

    /// <summary>The object that shows a piece at its place, once all pieces were added.</summary>
    /// <param name="atlas">The atlas as templates name it.</param>
    internal TemplatePart Show(string atlas, string name, Piece piece, float depth)
    {
        var scale = piece.Size.X / Stored(known[NameOf(piece)]).X;
        List<(string, string)> fields = [("Sprite", $"{atlas}/{NameOf(piece)}")];
        if (piece.IsMirrored)
            fields.Add(("IsFlippedX", "yes"));
        var part = new TemplatePart(name) { Position = new(Plan.Length(piece.At.X), Plan.Length(piece.At.Y), depth), Scale = new(scale, scale, 1) };
        var picture = new TemplateComponent(nameof(SpriteRenderer), fields);
        var motion = piece.Look == "" ? motions.GetValueOrDefault(piece.Picture).Moves : null;
        if (string.IsNullOrEmpty(motion))
            return part with { Components = [picture] };
        // The piece itself moves when it comes and goes.
        var moving = new TemplatePart("Moving") { Components = [new(nameof(Animator), [("Controller", $"Decoration/Animations/{motion}"), (nameof(Animator.RestsUnseen), "yes")])] };
        var middle = new Vector3(0, Plan.Length(piece.Size.Y / scale / 2), 0);
        return part with
        {
            Children =
            [
                motion == Turning
                    ? moving with { Position = middle, Children = [new("Picture") { Position = -middle, Components = [picture] }] }
                    : moving with { Components = [.. moving.Components, picture] },
            ],
        };
    }

    /// <summary>The controller by which a picture comes, or goes, if it has one of its own.</summary>
    internal string? WayOf(Piece piece, bool goes) =>
        motions.TryGetValue(piece.Picture, out var motion) && (goes ? motion.Goes : motion.Comes) is not "" and var way ? way : null;

    /// <summary>Draws all pictures and hands the atlas over.</summary>
    internal void Draw(string atlas)
    {
        var root = new XElement("Sprites", known.Values.OrderBy(picture => picture.Name, StringComparer.Ordinal).Select(Declare));
        _ = new XDocument(root);
        var sprites = root.Elements().Zip(known.Values.OrderBy(picture => picture.Name, StringComparer.Ordinal), (element, picture) => new Declaration(picture.File, element, output));
        draw(atlas).Run([.. sprites]);
    }

    static Dictionary<string, (string, string, string)> ReadMotions(Sheet sheet) =>
        sheet.Rows.ToDictionary(row => sheet.Text(row, "picture"), row => (sheet.Text(row, "moves"), sheet.Text(row, "comes"), sheet.Text(row, "goes")));

    static string NameOf(Piece piece)
    {
        var name = Path.GetFileNameWithoutExtension(piece.Picture);
        return string.Join('.', [name, .. new[] { piece.Look, piece.Tint.TrimStart('#'), piece.Turn == 0 ? "" : Text(piece.Turn), piece.HasShade ? "shade" : "" }.Where(word => word != "")]);
    }

    /// <summary>The picture's own size in the atlas, without its shadow.</summary>
    static Vector2 Stored(Picture picture)
    {
        var longest = Math.Max(picture.Size.X, picture.Size.Y);
        var most = PictureFiles.IsFile(picture.Piece.Picture) ? Math.Max(LargestSharp, longest / 2) : LargestPhoto;
        return picture.Size * Math.Min(1, most / longest);
    }

    XElement Declare(Picture picture)
    {
        var (piece, size) = (picture.Piece, Stored(picture));
        var (sine, cosine) = MathF.SinCos(piece.Turn * MathF.PI / 180);
        var turned = new Vector2(MathF.Abs(size.X * cosine) + MathF.Abs(size.Y * sine), MathF.Abs(size.X * sine) + MathF.Abs(size.Y * cosine));
        var shade = piece.HasShade ? new Vector2(ShadeWidth, ShadeHeight * Math.Min(1, WidestDeepShade / piece.Size.X)) * size.X : Vector2.Zero;
        var whole = new Vector2(MathF.Ceiling(Math.Max(turned.X, shade.X + 2 * ShadeAside * size.X)), MathF.Ceiling(turned.Y + shade.Y / 2));
        // The foot stays where it was before the picture was turned about its middle.
        var foot = shade.Y / 2 + (turned.Y - size.Y) / 2;
        // Pictures are made to fit the whole sprite first.
        var fit = size.X / Math.Min(whole.X, whole.Y * size.X / size.Y);
        var sprite = new XElement("Sprite",
            new XAttribute("name", picture.Name), new XAttribute("picture", piece.Picture), new XAttribute("size", $"{Text(whole.X)} {Text(whole.Y)}"),
            new XAttribute("pivot", piece.IsFlat ? "0.5 0.5" : $"0.5 {Text(foot / whole.Y)}"), new XAttribute("fit", Text(fit)),
            new XAttribute("at", $"0 {Text(foot + size.Y / 2 - whole.Y / 2)}"), new XAttribute("turn", Text(piece.Turn)));
        sprite.SetLine(piece.Line);
        if (picture.Page != "")
            sprite.SetAttributeValue("page", picture.Page);
        if (piece.Look != "")
            sprite.SetAttributeValue("look", piece.Look);
        if (piece.Tint != "")
            sprite.SetAttributeValue("tint", piece.Tint);
        if (piece.HasShade)
            sprite.Add(new XElement("Under",
                new XAttribute("picture", "parts/shade.svg"), new XAttribute("size", $"{Text(shade.X)} {Text(shade.Y)}"),
                new XAttribute("at", $"{Text(ShadeAside * size.X)} {Text(shade.Y / 2 - whole.Y / 2 + (PictureFiles.IsFile(piece.Picture) ? 0 : FreeBelowPhoto * size.Y))}")));
        return sprite;
    }

    static string Text(float number) => number.ToString("0.####", CultureInfo.InvariantCulture);
}
