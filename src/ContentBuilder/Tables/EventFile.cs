/*
 * Turns the JSON files of events into tables whose rows know the line they came from. ReadAll
 * matches the files with the kinds in EventKinds.All by file name, and Read handles one file: it
 * parses the text, then pairs the rows with the line numbers that LinesOf finds by scanning the
 * same bytes. Faults in the content go to the output with a line, but a missing file or table
 * throws a ContentException.
 */
using System.Text;
using System.Text.Json;
using ZorvanSDK;

namespace Willowmend.ContentBuilder.Tables;

/// <summary>Reads the tables of an event, which stand in one JSON file: an object with a list of rows for each.</summary>
static class EventFile
{
    static readonly JsonReaderOptions options = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// <summary>Reads the file of each kind of event that the server can announce.</summary>
    public static IEnumerable<Table> ReadAll(IReadOnlyList<SourceFile> files, JobOutput output)
    {
        var kinds = EventKinds.All.ToDictionary(kind => kind.FileName);
        foreach (var stray in files.Where(file => !kinds.ContainsKey(file.Name)))
            output.Error(stray, 1, $"There is no event \"{stray.Name}\".{Names.Hint(stray.Name, kinds.Keys)}");
        // SelectMany is lazy, so files are looked up and read while the caller enumerates the
        // result, whereas stray files were reported at the call itself.
        return kinds.SelectMany(kind => Read(files.FirstOrDefault(file => file.Name == kind.Key)
            ?? throw new ContentException(new($"content/events/{kind.Key}.json", 1, $"The tables of {kind.Value.Type} are missing.")), kind.Value, output));
    }

    static List<Table> Read(SourceFile file, EventConfigManager kind, JobOutput output)
    {
        var text = Encoding.UTF8.GetBytes(file.ReadText());
        var tables = new List<Table>();
        try
        {
            var document = new TableDocument(text) { IsStrict = true };
            if (kind.Tables.All.FirstOrDefault(table => !document.Has(table.Name)).Name is { } missing)
                throw new ContentException(new(file.Path, 1, $"The table \"{missing}\" is missing."));
            // Row and line meet by position: the third row of a table takes the third entry of its
            // list. LinesOf must therefore see the rows in the order in which the document yields
            // them.
            var lines = LinesOf(text);
            foreach (var stray in lines.Keys.Except(kind.Tables.All.Select(table => table.Name)))
                output.Error(file, 1, $"The event has no table \"{stray}\".{Names.Hint(stray, kind.Tables.All.Select(table => table.Name))}");
            var book = kind.Tables.With(document);
            foreach (var (name, rowType, rows) in book.All)
                tables.Add(new($"events/{file.Name}/{name}", kind.Shipped, rowType, file, [.. rows.Select((row, place) => new TableRow(row, file, lines[name][place]))]));
            foreach (var fault in kind.FaultsTogether(book))
                output.Error(file, tables.SelectMany(table => table.Rows).FirstOrDefault(row => row.Data == fault.Row)?.Line ?? 1, fault.Text);
        }
        catch (RowException fault)
        {
            // The exception tells the row type but not the table, so the first table with that
            // type gives the name.
            var name = kind.Tables.All.First(table => table.RowType == fault.RowType).Name;
            var hint = fault.Unknown is { } unknown ? Names.Hint(unknown, Table.FieldsOf(fault.RowType).Select(field => field.Name)) : "";
            output.Error(file, LinesOf(text)[name].ElementAtOrDefault(fault.Index), fault.Fault + hint);
        }
        catch (FormatException error)
        {
            output.Error(file, (int)((error.InnerException as JsonException)?.LineNumber ?? 0) + 1, error.Message);
        }
        return tables;
    }

    /// <summary>The line at which each row of each table begins.</summary>
    static Dictionary<string, List<int>> LinesOf(byte[] text)
    {
        var lines = new Dictionary<string, List<int>>();
        var json = new Utf8JsonReader(text, options);
        while (json.Read())
            if (json is { CurrentDepth: 1, TokenType: JsonTokenType.PropertyName })
                lines[json.GetString()!] = [];
            else if (json is { CurrentDepth: 2, TokenType: JsonTokenType.StartObject })
                lines.Values.Last().Add(1 + text.AsSpan(0, (int)json.TokenStartIndex).Count((byte)'\n'));
        return lines;
    }
}
