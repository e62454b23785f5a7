using System.Diagnostics.CodeAnalysis;

namespace Willowmend.Engine;

/// <summary>
/// Names an asset by its folders and its name, "/" between them and no extension: "UI/Common/Frame". Letter case does
/// not matter. No path leads out of the asset root.
/// </summary>
public readonly struct AssetPath : IEquatable<AssetPath>
{
    readonly string? text;

    AssetPath(string text) => this.text = text;

    /// <summary>Everything before the last "/"; empty for an asset at the root.</summary>
    public string Folder => ToString() is var all && all.LastIndexOf('/') is > 0 and var end ? all[..end] : "";

    /// <summary>The last part of the path.</summary>
    public string Name => ToString() is var all ? all[(all.LastIndexOf('/') + 1)..] : "";

    /// <summary>Reads a path as tables, templates and servers write it. Throws where <see cref="TryParse"/> refuses.</summary>
    public static AssetPath Parse(string text) =>
        TryParse(text, out var path) ? path : throw new FormatException($"\"{text}\" is no asset path.");

    /// <summary>Accepts "/" and "\" between parts; refuses rooted paths, empty parts, "." and "..", colons and control characters.</summary>
    public static bool TryParse([NotNullWhen(true)] string? text, out AssetPath path)
    {
        path = default;
        if (string.IsNullOrEmpty(text))
            return false;
        var clean = text.Replace('\\', '/');
        foreach (var part in clean.AsSpan().Split('/'))
            if (!IsName(clean.AsSpan(part)))
                return false;
        path = new(clean);
        return true;
    }

    public bool Equals(AssetPath other) => string.Equals(text, other.text, StringComparison.OrdinalIgnoreCase);
    public override bool Equals(object? other) => other is AssetPath path && Equals(path);
    public override int GetHashCode() => StringComparer.OrdinalIgnoreCase.GetHashCode(ToString());
    public override string ToString() => text ?? "";

    static bool IsName(ReadOnlySpan<char> part)
    {
        if (part.Length == 0 || part.TrimStart('.').Length == 0)
            return false;
        foreach (var letter in part)
            if (letter == ':' || char.IsControl(letter))
                return false;
        return true;
    }
}
