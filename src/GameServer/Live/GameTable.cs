using Microsoft.VisualBasic.FileIO;

namespace Willowmend.GameServer;

/// <summary>The tables of the game that the server has to know, as they were when it was built.</summary>
static class GameTable
{
    /// <summary>The given columns of all rows, from each sheet of a table: "item" is also in "item.kites".</summary>
    public static IEnumerable<string[]> Read(string table, params string[] columns)
    {
        var assembly = typeof(GameTable).Assembly;
        foreach (var name in assembly.GetManifestResourceNames().Where(name => name == $"tables/{table}" || name.StartsWith($"tables/{table}.", StringComparison.Ordinal)))
        {
            using var sheet = new TextFieldParser(assembly.GetManifestResourceStream(name)!) { CommentTokens = ["#"] };
            sheet.SetDelimiters(",");
            var header = sheet.ReadFields()!;
            int[] places = [.. columns.Select(column => Array.IndexOf(header, column))];
            while (sheet.ReadFields() is { } row)
                yield return [.. places.Select(place => row[place])];
        }
    }
}
