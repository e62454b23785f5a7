using System.Text.Encodings.Web;
using System.Text.Json;

namespace Willowmend.ContentBuilder.Texts;

/// <summary>
/// Turns the sheets below content/texts into one list of texts for each language. Those of loading.csv are also built
/// into the program, for the screens that show before any content is there.
/// </summary>
public sealed class TextStep : Step
{
    static readonly JsonSerializerOptions options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public override IEnumerable<Job> Plan(Sources sources)
    {
        var sheets = sources.Find("texts", ".csv").ToList();
        yield return new("texts", sheets, output => Build(sheets, output));
    }

    static void Build(List<SourceFile> sheets, JobOutput output)
    {
        var texts = new TextSheets(sheets, output).All.ToList();
        foreach (var text in texts)
            output.AddName("text", text.Key);

        var ofLoading = texts.Where(text => text.File.Name == "loading").ToList();
        for (var i = 0; i < TextSheets.Languages.Length; i++)
        {
            output.Add("Configs/LocaleConfig/locale_" + TextSheets.Languages[i], Write(texts, i));
            output.Add("Export/Configs/LocaleConfig/locale_loading_" + TextSheets.Languages[i], Write(ofLoading, i));
        }
    }

    static TextFile Write(List<Text> texts, int language) =>
        new(JsonSerializer.SerializeToUtf8Bytes(texts.Select(text => new { text.Key, Value = text.InLanguages[language] }), options));
}
