using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Willowmend.ContentBuilder.Art;

namespace Willowmend.ContentBuilder.Templates;

/// <summary>
/// Turns elements into the objects of a template. An element is an object with the component it is named after and those
/// that "with" adds; attributes are the object's place and the components' fields.
/// </summary>
sealed partial class PartReader(Theme theme, JobOutput output)
{
    const string UsualAtlas = "CoomonAtlas";

    static readonly string[] placeNames = ["name", "with", "at", "size", "anchor", "pivot", "margin", "scale", "angle", "hidden", "layer", "world"];

    /// <summary>Where short names of assets lie.</summary>
    static readonly Dictionary<Type, string> folders = new()
    {
        [typeof(Controller)] = "Animations",
        [typeof(ParticleEffect)] = "Effects",
        [typeof(Rig)] = "Animations/Figures",
        [typeof(Font)] = "Export/Fonts",
        [typeof(TextStyle)] = "Export/Fonts/Styles",
        [typeof(SoundClip)] = "Audios/Sounds",
    };

    internal TemplatePart Read(Piece piece, bool isInWorld = false)
    {
        var at = new ElementReader(piece.File, piece.Element, output);
        isInWorld |= at.Flag("world");
        var components = ComponentsOf(piece, at);
        var part = new TemplatePart(at.Text("name") ?? piece.Element.Name.LocalName)
        {
            IsHidden = at.Flag("hidden"),
            Layer = (byte)at.Number("layer", isInWorld ? 0 : Interface.Layer),
            Angles = new(0, 0, at.Number("angle", 0)),
            Scale = new(at.Point("scale", Vector2.One), 1),
            Components = components,
            Children = [.. piece.Children.Select(child => Read(child, isInWorld))],
        };
        if (isInWorld)
            return part with { Position = Position(at) };
        return part with { Rect = RectOf(at, components) };
    }

    List<TemplateComponent> ComponentsOf(Piece piece, ElementReader at)
    {
        var kinds = new List<ComponentKind>();
        if (ComponentKind.Named(piece.Element.Name.LocalName) is { } named)
            kinds.Add(named);
        else if (piece.Element.Name != "Object")
            // The kit has complained about it.
            return [];
        foreach (var name in (at.Text("with") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (ComponentKind.Named(name) is { } kind)
                kinds.Add(kind);
            else
                at.Error($"There is no component \"{name}\".{Names.Hint(name, ComponentKind.Names)}");

        var fields = kinds.ConvertAll(_ => new List<(string, string)>());
        foreach (var attribute in piece.Element.Attributes())
        {
            var name = attribute.Name.LocalName;
            if (placeNames.Contains(name))
                continue;
            // "Slider.value" says which of two components is meant.
            var (owner, fieldName) = name.Split('.') is [var first, var second] ? (first, second) : (null, name);
            var index = kinds.FindIndex(kind => (owner == null || kind.Name == owner) && kind.Fields.Named(fieldName) != null);
            if (index < 0)
            {
                ReportUnknown(attribute);
                continue;
            }
            var field = kinds[index].Fields.Named(fieldName)!;
            if (Value(piece, attribute, field) is { } value)
                fields[index].Add((field.Name, value));
        }
        return [.. kinds.Select((kind, i) => new TemplateComponent(kind.Name, fields[i]))];

        void ReportUnknown(XAttribute attribute)
        {
            var (origin, name) = (Origin.Of(attribute, piece.File), attribute.Name.LocalName);
            var known = kinds.SelectMany(kind => kind.Fields.All.Select(field => Lower(field.Name))).Concat(placeNames).Concat(origin.Passed);
            output.Error(origin.File, origin.Line, $"<{origin.Element}> has no attribute \"{name}\".{Names.Hint(name, known)}");
        }
    }

    /// <summary>The value as the game reads it, or null after saying what is wrong with it.</summary>
    string? Value(Piece piece, XAttribute attribute, Field field)
    {
        var (text, type) = (attribute.Value.Trim(), field.Type);
        var (file, line, _) = Origin.Of(attribute, piece.File);
        if (text == "" && type != typeof(string))
            return null;
        if (type == typeof(string))
            return !TextKey().IsMatch(text) || output.Check("text", text, file, line) ? attribute.Value : null;
        if (FieldText.IsPart(type))
            return text;
        if (type == typeof(Color))
            return theme.TryRead(text, out var color) ? color.ToString() : Wrong($"There is no colour \"{text}\".{Names.Hint(text, theme.Names)}");
        if (type == typeof(Sprite))
        {
            var name = text.Contains('/') ? text : $"{UsualAtlas}/{text}";
            return output.Check("sprite", name, file, line) ? name : null;
        }
        if (FieldText.IsAsset(type))
        {
            var path = text.Contains('/') || !folders.TryGetValue(type, out var folder) ? text : $"{folder}/{text}";
            return output.Check("asset", $"{AssetKinds.Of(type).Name} {path}", file, line) ? path : null;
        }
        try
        {
            FieldText.Read(type, text, null);
            return text;
        }
        catch (FormatException error)
        {
            return Wrong($"{attribute.Name}: {error.Message}");
        }

        string? Wrong(string message)
        {
            output.Error(file, line, message);
            return null;
        }
    }

    static TemplateRect RectOf(ElementReader at, List<TemplateComponent> components)
    {
        var (min, max) = Anchors(at);
        var pivot = at.Point("pivot", new(0.5f));
        var position = at.Point("at", Vector2.Zero);
        var margin = at.Text("margin") is { } text ? at.Numbers("margin", text, 1, 4) : [0];
        var (left, bottom, right, top) = margin.Length == 4 ? (margin[0], margin[1], margin[2], margin[3]) : (margin[0], margin[^1], margin[0], margin[^1]);
        // An image without a size takes that of its sprite.
        Vector2? size = at.Text("size") != null ? at.Point("size", default) : HasSprite(components) ? null : new(100);
        if (min == max)
            return new(min, max, pivot, position, size);
        // Along a stretched axis the margins make size and place.
        var delta = size ?? Vector2.Zero;
        if (min.X != max.X)
        {
            delta.X = -left - right;
            position.X += left - (left + right) * pivot.X;
        }
        if (min.Y != max.Y)
        {
            delta.Y = -bottom - top;
            position.Y += bottom - (bottom + top) * pivot.Y;
        }
        return new(min, max, pivot, position, delta);
    }

    static bool HasSprite(List<TemplateComponent> components) =>
        components.Exists(component => component.Fields.Any(field => field.Field == nameof(Image.Sprite)));

    /// <summary>Reads "top", "bottom left", "wide top", "tall", "stretch" and the like, or two or four numbers.</summary>
    static (Vector2 Min, Vector2 Max) Anchors(ElementReader at)
    {
        var (min, max) = (new Vector2(0.5f), new Vector2(0.5f));
        if (at.Text("anchor") is not { Length: > 0 } text)
            return (min, max);
        if (char.IsDigit(text[0]))
        {
            var numbers = at.Numbers("anchor", text, 2, 4);
            return (new(numbers[0], numbers[1]), new(numbers[^2], numbers[^1]));
        }
        foreach (var word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            switch (word)
            {
                case "left": (min.X, max.X) = (0, 0); break;
                case "right": (min.X, max.X) = (1, 1); break;
                case "bottom": (min.Y, max.Y) = (0, 0); break;
                case "top": (min.Y, max.Y) = (1, 1); break;
                case "wide": (min.X, max.X) = (0, 1); break;
                case "tall": (min.Y, max.Y) = (0, 1); break;
                case "stretch": (min, max) = (Vector2.Zero, Vector2.One); break;
                case "centre": break;
                default: at.Error($"anchor: \"{word}\" is not known.{Names.Hint(word, ["left", "right", "bottom", "top", "wide", "tall", "stretch", "centre"])}"); break;
            }
        return (min, max);
    }

    static Vector3 Position(ElementReader at)
    {
        if (at.Text("at") is not { } text)
            return Vector3.Zero;
        var numbers = at.Numbers("at", text, 2, 3);
        return new(numbers[0], numbers[1], numbers.Length > 2 ? numbers[2] : 0);
    }

    static string Lower(string name) => char.ToLowerInvariant(name[0]) + name[1..];

    /// <summary>What looks like a key has to be one.</summary>
    [GeneratedRegex(@"^(&key\.)?[A-Za-z][A-Za-z0-9]*(_[A-Za-z0-9]+)+$")]
    private static partial Regex TextKey();
}
