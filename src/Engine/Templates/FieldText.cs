using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Willowmend.Engine;

/// <summary>
/// Reads the values of template fields from text: numbers with blanks between them, names of enumerations, colours,
/// "yes" and "no", asset paths, materials by their shader. Lists have ";" between their values.
/// </summary>
public static class FieldText
{
    /// <summary>Raises a <see cref="FormatException"/> that says what was expected. Assets that are missing give null.</summary>
    /// <param name="library">Where assets come from; without one every path is fine.</param>
    public static object? Read(Type type, string text, AssetLibrary? library)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
            return text;
        if (type == typeof(bool))
            return text switch { "yes" => true, "no" => false, _ => throw new FormatException($"\"{text}\" is neither \"yes\" nor \"no\".") };
        if (type == typeof(Color))
            return Color.Parse(text);
        if (type.IsEnum)
            return Enum.TryParse(type, text, out var value) && !char.IsDigit(text[0])
                ? value
                : throw new FormatException($"\"{text}\" is none of {string.Join(", ", Enum.GetNames(type))}.");
        if (type.IsPrimitive)
            return Number(type, text);
        if (type == typeof(Vector2))
            return Numbers(text, 2) is var two ? new Vector2(two[0], two[1]) : null;
        if (type == typeof(Vector3))
            return Numbers(text, 3) is var three ? new Vector3(three[0], three[1], three[2]) : null;
        if (type == typeof(Edges))
            return Numbers(text, 4) is var four ? new Edges(four[0], four[1], four[2], four[3]) : null;
        if (type.IsAssignableTo(typeof(IList)))
            return ReadList(type, text, one => Read(ItemOf(type)!, one, library));
        if (type == typeof(Material))
            return new Material(text);
        if (type == typeof(Sprite))
            return library?.Sprite(text);
        return IsAsset(type) ? library?.Load(type, AssetPath.Parse(text)) : throw new FormatException($"Templates cannot hold values of the class {type.Name}.");
    }

    /// <summary>Whether values of this class are assets named by their path.</summary>
    public static bool IsAsset(Type type) => type == typeof(Sprite) || AssetKinds.Knows(type);

    /// <summary>Whether values of this class are objects of the template named by their child path, or lists of such.</summary>
    public static bool IsPart(Type type) =>
        ItemOf(type) is { } item ? IsPart(item) : type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component));

    /// <summary>The class of the values that a list or an array of this class holds; null for any other class.</summary>
    internal static Type? ItemOf(Type type) =>
        !type.IsAssignableTo(typeof(IList)) ? null : type.IsArray ? type.GetElementType() : type.GetGenericArguments()[0];

    /// <summary>Makes a list or an array of what the parts of the text stand for; null leaves one out.</summary>
    internal static IList ReadList(Type type, string text, Func<string, object?> read)
    {
        var found = text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(read).OfType<object>().ToArray();
        var values = Array.CreateInstance(ItemOf(type)!, found.Length);
        found.CopyTo(values, 0);
        return type.IsArray ? values : (IList)Activator.CreateInstance(type, values)!;
    }

    static object Number(Type type, string text)
    {
        try
        {
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            throw new FormatException($"\"{text}\" is no {(type == typeof(float) || type == typeof(double) ? "number" : "whole number")}.");
        }
    }

    static float[] Numbers(string text, int count)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length == 1)
            parts = [.. Enumerable.Repeat(parts[0], count)];
        if (parts.Length != count)
            throw new FormatException($"\"{text}\" should be {count} numbers.");
        return [.. parts.Select(part => (float)Number(typeof(float), part))];
    }
}
