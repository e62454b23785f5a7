using System.Text.Json;
using System.Text.RegularExpressions;
using Willowmend.ContentBuilder.Texts;

namespace Willowmend.ContentBuilder.Tests;

public sealed partial class TextStepTests : IDisposable
{
    const string Columns = "key,en,de,fr,jp,zh,kr,es,pt,ru,tr\n";

    readonly TestContent content = new("""
        <Bundles engine="1.0.0">
          <BuiltIn folders="Export versionfile Settings" />
          <Group name="Data" update="whole" folders="Configs" />
        </Bundles>
        """);

    public void Dispose() => content.Dispose();

    [Fact]
    public void Each_language_gets_its_texts_and_the_program_those_of_loading()
    {
        Write("loading.csv", Columns + "wait,Wait,Warte,f,j,z,k,s,p,r,t\n");
        Write("windows.csv", Columns + "# Buttons\nok,\"Yes, \"\"please\"\"\",Ja\\nbitte,f,j,z,k,s,p,r,t\n");

        content.Build(new TextStep());

        Assert.Equal([("wait", "Wait"), ("ok", "Yes, \"please\"")], Texts("Configs/LocaleConfig/locale_en"));
        Assert.Equal([("wait", "Warte"), ("ok", "Ja\nbitte")], Texts("Configs/LocaleConfig/locale_de"));
        Assert.Equal([("wait", "Warte")], Texts("Export/Configs/LocaleConfig/locale_loading_de"));
    }

    [Theory]
    [InlineData("ok,a,b,c,d,e,,g,h,i,j", "(2): error: \"ok\" has no text in kr.")]
    [InlineData("ok,a,b,c,d,e,f,g,h,i,j\nok,a,b,c,d,e,f,g,h,i,j", "(3): error: \"ok\" is already in content/texts/windows.csv(2).")]
    [InlineData("ok,{0},b,{0},{0},{0},{0},{0},{0},{0},{0}", "(2): error: \"ok\" has other numbers in braces in de than in en.")]
    [InlineData("okay,a,b,c,d,e,f,g,h,i,j\nall,%{okey},b,c,d,e,f,g,h,i,j", "(3): error: \"all\" contains the unknown text \"okey\". Did you mean \"okay\"?")]
    [InlineData("ok,a,b,c,d,e,f,g,h,i,j,k", "(2): error: The row has 12 cells, but there are only 11 columns.")]
    public void A_fault_in_a_sheet_stops_the_build_with_its_line(string rows, string message)
    {
        Write("windows.csv", Columns + rows);

        Assert.Equal("content/texts/windows.csv" + message, Assert.Single(content.TryBuild(new TextStep()).Errors).ToString());
    }

    [Fact]
    public void Texts_that_contain_one_another_are_found()
    {
        Write("windows.csv", Columns + "one,%{two},b,c,d,e,f,g,h,i,j\ntwo,a,%{one},c,d,e,f,g,h,i,j");

        Assert.Equal(["\"one\" contains itself.", "\"two\" contains itself."], content.TryBuild(new TextStep()).Errors.Select(error => error.Message));
    }

    /// <summary>Texts that wait for somebody to need them lie in spare.csv. Code may put a key together: "item_" with a number.</summary>
    [Fact]
    public void Every_text_of_the_game_is_named_by_code_a_table_or_a_template()
    {
        var texts = Path.Combine(Checkout.Folder, "content", "texts");
        var sheets = Directory.GetFiles(texts).ToDictionary(static sheet => Path.GetFileName(sheet), File.ReadAllText);
        var named = new[] { "src", "content" }.SelectMany(static folder => Directory.EnumerateFiles(Path.Combine(Checkout.Folder, folder), "*", SearchOption.AllDirectories))
            .Where(file => Path.GetExtension(file) is ".cs" or ".xml" or ".csv" or ".json" && !file.StartsWith(texts, StringComparison.Ordinal)
                && !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}"))
            .Select(File.ReadAllText)
            .Concat(sheets.Values.SelectMany(static sheet => TextInBraces().Matches(sheet)).Select(static match => match.Value))
            .SelectMany(static text => Word().Matches(text)).Select(static match => match.Value).ToHashSet();
        var beginnings = named.Where(static word => word.Length > 4 && word.EndsWith('_')).ToArray();

        sheets.Remove("spare.csv");
        string[] unnamed = [.. sheets.Values.SelectMany(static sheet => Key().Matches(sheet)).Select(static match => match.Value)
            .Where(key => key != "key" && !named.Contains(key) && !beginnings.Any(key.StartsWith))];
        Assert.Empty(unnamed);
    }

    void Write(string file, string text) => content.Write("texts/" + file, text);

    List<(string, string)> Texts(string path)
    {
        var text = content.Load().Load<TextFile>(path)!.Text;
        return [.. JsonDocument.Parse(text).RootElement.EnumerateArray()
            .Select(one => (one.GetProperty("Key").GetString()!, one.GetProperty("Value").GetString()!))];
    }

    [GeneratedRegex(@"%\{.+?\}")]
    private static partial Regex TextInBraces();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();

    [GeneratedRegex(@"^\w+(?=,)", RegexOptions.Multiline)]
    private static partial Regex Key();
}
