using System.Globalization;

namespace Willowmend.ContentBuilder.Sounds;

/// <summary>Reads single values, and says on which line one is wrong.</summary>
public sealed partial class ScoreReader
{
    static string[] Words(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    string Argument(string[] words, int index, string what) =>
        index < words.Length ? words[index] : throw Wrong($"{what} is missing after \"{string.Join(' ', words)}\".");

    /// <summary>A length: "60ms" and "0.5s" in seconds; "1/8" and the dotted "1/8." in beats, which are quarters.</summary>
    double Length(string text)
    {
        if (!text.StartsWith("1/", StringComparison.Ordinal))
            return Seconds(text);
        if (piece is not { IsTune: true })
            throw Wrong($"\"{text}\" has no length outside a tune; give milliseconds.");
        var dotted = text.EndsWith('.');
        return 4.0 / Number(text[2..].TrimEnd('.')) * (dotted ? 1.5 : 1);
    }

    double Seconds(string text) =>
        text.EndsWith("ms", StringComparison.Ordinal) ? Number(text[..^2]) / 1000
        : text.EndsWith('s') ? Number(text[..^1])
        : throw Wrong($"\"{text}\" is no time; write it as \"60ms\" or \"1.5s\".");

    double Share(string text) => text.EndsWith('%') ? Number(text[..^1]) / 100 : throw Wrong($"\"{text}\" is no share; write it as \"40%\".");

    double Decibels(string text) => text.EndsWith("dB", StringComparison.Ordinal) ? Number(text[..^2]) : throw Wrong($"\"{text}\" is no level; write it as \"-6dB\".");

    double Number(string text) =>
        double.TryParse(text, CultureInfo.InvariantCulture, out var value) && double.IsFinite(value) ? value : throw Wrong($"\"{text}\" is no number.");

    int Whole(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var value) && value > 0 ? value : throw Wrong($"\"{text}\" is no whole number above 0.");

    int NoteName(string text) => Pitch.TryRead(text, out var pitch) ? pitch : throw Wrong($"\"{text}\" is no note; write it as \"C4\" or \"F#3\".");

    internal ContentException Wrong(string what, int at = 0) => new(new(file, at == 0 ? line : at, what));

    internal ContentException Unknown(string kind, string name, IEnumerable<string> known, int at = 0) =>
        Wrong($"There is no {kind} \"{name}\".{Names.Hint(name, known)}", at);
}
