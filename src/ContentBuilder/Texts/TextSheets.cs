using System.Text.RegularExpressions;
using Willowmend.ContentBuilder.Tables;

namespace Willowmend.ContentBuilder.Texts;

/// <summary>The texts of all sheets, by key. A sheet has the columns "key" and one for each language.</summary>
sealed partial class TextSheets
{
    /// <summary>The languages, in the order in which the game offers them.</summary>
    public static readonly string[] Languages = ["en", "de", "fr", "jp", "zh", "kr", "es", "pt", "ru", "tr"];

    static readonly string[] columns = ["key", .. Languages];

    readonly Dictionary<string, Text> texts = [];
    readonly JobOutput output;

    public TextSheets(IEnumerable<SourceFile> files, JobOutput output)
    {
        this.output = output;
        foreach (var file in files)
            Add(new CsvFile(file, output));
        foreach (var text in texts.Values)
            CheckBraces(text);
    }

    public IEnumerable<Text> All => texts.Values;

    void Add(CsvFile sheet)
    {
        if (!sheet.Columns.SequenceEqual(columns))
            throw new ContentException(new(sheet.File.Path, 1, $"The columns must be {string.Join(", ", columns)}."));
        foreach (var row in sheet.Rows)
        {
            var key = row.Cells[0].Trim();
            string[] inLanguages = [.. Languages.Select((_, i) => row.Cells.ElementAtOrDefault(i + 1)?.Replace("\\n", "\n") ?? "")];
            string[] missing = [.. Languages.Where((_, i) => string.IsNullOrWhiteSpace(inLanguages[i]))];
            if (missing.Length > 0)
                output.Error(row.File, row.Line, $"\"{key}\" has no text in {string.Join(", ", missing)}.");
            if (!texts.TryAdd(key, new(key, inLanguages, row.File, row.Line)))
                output.Error(row.File, row.Line, $"\"{key}\" is already in {texts[key].File}({texts[key].Line}).");
        }
    }

    /// <summary>Every language takes in the same numbers; texts within texts exist and never lead back to themselves.</summary>
    void CheckBraces(Text text)
    {
        var numbers = Numbers(text.InLanguages[0]);
        foreach (var (language, one) in Languages.Zip(text.InLanguages))
            if (one.Length > 0 && !numbers.SetEquals(Numbers(one)))
                output.Error(text.File, text.Line, $"\"{text.Key}\" has other numbers in braces in {language} than in en.");

        foreach (var inner in Inner(text).Where(inner => !texts.ContainsKey(inner)))
            output.Error(text.File, text.Line, $"\"{text.Key}\" contains the unknown text \"{inner}\".{Names.Hint(inner, texts.Keys)}");
        if (LeadsTo(text.Key, text, []))
            output.Error(text.File, text.Line, $"\"{text.Key}\" contains itself.");
    }

    bool LeadsTo(string key, Text text, HashSet<string> visited) => Inner(text).Any(inner =>
        inner == key
            || visited.Add(inner) && texts.TryGetValue(inner, out var next) && LeadsTo(key, next, visited));

    static HashSet<string> Numbers(string text) => [.. NumberInBraces().Matches(text).Select(match => match.Value)];

    static IEnumerable<string> Inner(Text text) =>
        text.InLanguages.SelectMany(one => TextInBraces().Matches(one)).Select(match => match.Groups[1].Value).Distinct();

    [GeneratedRegex(@"(?<!%)\{\d+\}")]
    private static partial Regex NumberInBraces();

    [GeneratedRegex(@"%\{(.+?)\}")]
    private static partial Regex TextInBraces();
}
