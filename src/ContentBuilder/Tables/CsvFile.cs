using System.Text;

namespace Willowmend.ContentBuilder.Tables;

/// <summary>One row of a sheet and the line it starts at.</summary>
public sealed record CsvRow(SourceFile File, int Line, string[] Cells);

/// <summary>
/// A sheet as a spreadsheet saves it: column names, then rows. A row whose first cell starts with "#" is a heading,
/// a column whose name starts with "#" a note; neither is read.
/// </summary>
public sealed class CsvFile
{
    public CsvFile(SourceFile file, JobOutput output)
    {
        File = file;
        var rows = Split(file, output);
        if (rows.Count == 0)
            throw new ContentException(new(file.Path, 1, "The sheet has no column names."));

        Columns = [.. rows[0].Cells.Select(name => name.Trim())];
        if (Columns[0].AsSpan().ContainsAny(";\t"))
            throw new ContentException(new(file.Path, 1, "There are no commas between the cells. Save the sheet as CSV with commas, in UTF-8."));
        foreach (var name in Columns.Where(name => name.Length > 0).GroupBy(name => name).Where(same => same.Count() > 1))
            output.Error(file, 1, $"The column \"{name.Key}\" occurs twice.");

        Rows = [.. rows.Skip(1).Where(row => !row.Cells[0].StartsWith('#') && row.Cells.Any(cell => !string.IsNullOrWhiteSpace(cell)))];
        foreach (var row in Rows.Where(row => row.Cells.Skip(Columns.Count).Any(cell => cell.Length > 0)))
            output.Error(file, row.Line, $"The row has {row.Cells.Length} cells, but there are only {Columns.Count} columns.");
    }

    public SourceFile File { get; }
    public IReadOnlyList<string> Columns { get; }
    public IReadOnlyList<CsvRow> Rows { get; }

    static List<CsvRow> Split(SourceFile file, JobOutput output)
    {
        var text = file.ReadText();
        // This is what becomes of letters in another encoding.
        if (text.IndexOf('\uFFFD') is >= 0 and var at)
            throw new ContentException(new(file.Path, 1 + text.AsSpan(0, at).Count('\n'), "Some letters cannot be read. Save the sheet as UTF-8."));
        var rows = new List<CsvRow>();
        var cells = new List<string>();
        var cell = new StringBuilder();
        int line = 1, rowLine = 1;
        var quoted = false;

        void EndCell()
        {
            cells.Add(cell.ToString());
            cell.Clear();
        }

        void EndRow()
        {
            EndCell();
            rows.Add(new(file, rowLine, [.. cells]));
            cells.Clear();
            rowLine = line;
        }

        for (var i = 0; i < text.Length; i++)
        {
            var sign = text[i];
            if (sign == '\n')
                line++;

            if (sign == '"')
            {
                if (quoted && i + 1 < text.Length && text[i + 1] == '"')
                    cell.Append(text[++i]);
                else
                    quoted = !quoted;
            }
            else if (quoted)
                cell.Append(sign);
            else if (sign == ',')
                EndCell();
            else if (sign == '\n')
                EndRow();
            else if (sign != '\r')
                cell.Append(sign);
        }
        if (quoted)
            output.Error(file, rowLine, "A quotation mark is never closed.");
        if (cells.Count > 0 || cell.Length > 0)
            EndRow();
        return rows;
    }
}
