using Willowmend.ContentBuilder.Sounds;

namespace Willowmend.ContentBuilder.Tests;

/// <summary>A copy of the game's own tables, to build whole or with a fault put in.</summary>
sealed class GameSheets : IDisposable
{
    static readonly string original = Path.Combine(Checkout.Folder, "content");

    readonly TestContent content = new(File.ReadAllText(Path.Combine(original, "bundles.xml")));
    readonly Step[] steps;

    public GameSheets()
    {
        string[] sheets = [.. Directory.GetFiles(Path.Combine(original, "tables"), "*.csv", SearchOption.AllDirectories), .. Directory.GetFiles(Path.Combine(original, "events"))];
        foreach (var sheet in sheets)
            content.Write(Path.GetRelativePath(original, sheet), File.ReadAllText(sheet));
        steps = [new EveryNameStep(sheets), new Tables.TableStep()];
    }

    /// <summary>Replaces the first place in a file below content/ that reads like this.</summary>
    public void Change(string file, string right, string wrong)
    {
        var text = File.ReadAllText(Path.Combine(original, file));
        var at = text.IndexOf(right, StringComparison.Ordinal);
        Assert.True(at >= 0, $"{file} no longer holds \"{right}\".");
        content.Write(file, text[..at] + wrong + text[(at + right.Length)..]);
    }

    public AssetLibrary Build()
    {
        content.Build(steps);
        return content.Load();
    }

    public IReadOnlyList<ContentError> Faults() => content.TryBuild(steps).Errors;

    public void Dispose() => content.Dispose();

    /// <summary>Stands in for the texts and pictures, with every name that the game's own tables use, and for the sounds.</summary>
    sealed class EveryNameStep(string[] sheets) : Step
    {
        readonly string[] cells = [.. sheets.SelectMany(File.ReadLines).SelectMany(line => line.Split(',', '"')).Distinct()];

        public override IEnumerable<Job> Plan(Sources sources)
        {
            yield return new("names", [], output =>
            {
                foreach (var cell in cells)
                {
                    output.AddName("place", cell);
                    output.AddName("look", cell);
                    foreach (var key in new[] { cell, "item_" + cell, $"item_{cell}_text" })
                        output.AddName("text", key);
                    foreach (var sprite in new[] { "MergeIconAtlas/" + cell, $"MergeIconAtlas/{cell}1", "CoomonAtlas/" + cell, "ShopAtlas/" + cell, "HeadAtlas/" + cell, "UIStoryAtlas/" + cell, "ThingsAtlas/" + cell, "TMatchAtlas/" + cell, "MakeOverAtlas/" + cell })
                        output.AddName("sprite", sprite);
                }
                foreach (var file in Directory.GetFiles(original, "*.sound", SearchOption.AllDirectories).Concat(Directory.GetFiles(original, "*.tune", SearchOption.AllDirectories)))
                    foreach (var score in ScoreReader.Read(file, File.ReadAllText(file)))
                        output.AddName("sound", score.Path);
            });
        }
    }
}
