using System.Globalization;
using System.Numerics;
using Willowmend.ContentBuilder.Tables;

namespace Willowmend.ContentBuilder.Village;

/// <summary>One picture of a look or of the land, with its size and the point of its foot; what lies flat has its middle there.</summary>
sealed record Piece(string Picture, Vector2 Size, Vector2 At, float Turn, bool IsMirrored, string Look, string Tint, bool IsFlat, bool HasShade)
{
    /// <summary>Where it stands in its sheet, for what is wrong with it.</summary>
    internal int Line { get; init; }

    internal static Piece Read(Sheet sheet, CsvRow row) => new(
        sheet.Text(row, "picture"), sheet.Point(row, "size"), new(sheet.Number(row, "x"), sheet.Number(row, "y")), sheet.Number(row, "turn"),
        sheet.Flag(row, "mirrored"), sheet.Text(row, "colours"), sheet.Text(row, "tint"), sheet.Flag(row, "flat"), sheet.Flag(row, "shade"))
    {
        Line = row.Line,
    };

    /// <summary>The lower left and the upper right corner of several.</summary>
    internal static (Vector2 Lower, Vector2 Upper) BoundsOf(IEnumerable<Piece> pieces)
    {
        var (lower, upper) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var piece in pieces)
        {
            var corner = piece.At - new Vector2(piece.Size.X / 2, piece.IsFlat ? piece.Size.Y / 2 : 0);
            (lower, upper) = (Vector2.Min(lower, corner), Vector2.Max(upper, corner + piece.Size));
        }
        return (lower, upper);
    }
}

/// <summary>A sheet of the village, read by the names of its columns.</summary>
sealed class Sheet(SourceFile file, JobOutput output)
{
    readonly CsvFile sheet = new(file, output);

    internal SourceFile File => file;
    internal IReadOnlyList<CsvRow> Rows => sheet.Rows;

    internal string Text(CsvRow row, string column)
    {
        for (var i = 0; i < sheet.Columns.Count; i++)
            if (sheet.Columns[i] == column)
                return i < row.Cells.Length ? row.Cells[i].Trim() : "";
        return "";
    }

    internal float Number(CsvRow row, string column) => Text(row, column) is { Length: > 0 } text ? Number(row, column, text) : 0;
    internal int Id(CsvRow row, string column) => (int)Number(row, column);
    internal bool Flag(CsvRow row, string column) => Text(row, column) == "yes";

    /// <summary>Two numbers, or one for both.</summary>
    internal Vector2 Point(CsvRow row, string column)
    {
        var parts = Text(row, column).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length is 1 or 2)
            return new(Number(row, column, parts[0]), Number(row, column, parts[^1]));
        output.Error(file, row.Line, $"{column}: \"{Text(row, column)}\" should be one or two numbers.");
        return Vector2.One;
    }

    /// <summary>Points one after the other: "580 206 > 560 360".</summary>
    internal List<Vector2> Way(CsvRow row, string column) =>
    [
        .. Text(row, column).Split('>', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            .Select(point => point.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            .Select(point => new Vector2(Number(row, column, point[0]), Number(row, column, point[^1]))),
    ];

    float Number(CsvRow row, string column, string text)
    {
        if (float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
            return number;
        output.Error(file, row.Line, $"{column}: \"{text}\" is no number.");
        return 1;
    }
}
