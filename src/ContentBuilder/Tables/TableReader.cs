using System.Globalization;
using System.Reflection;
using Willowmend.Tables;

namespace Willowmend.ContentBuilder.Tables;

/// <summary>Makes row objects from sheets. An empty cell leaves the field at its default.</summary>
static class TableReader
{
    public static Table Read(string path, string document, Type rowType, IEnumerable<SourceFile> files, JobOutput output)
    {
        var rows = new List<TableRow>();
        foreach (var sheet in files.Select(file => new CsvFile(file, output)))
        {
            var fields = FieldsFor(sheet, rowType, output);
            rows.AddRange(sheet.Rows.Select(row => new TableRow(ReadRow(row, rowType, fields, output), row.File, row.Line)));
        }
        return new(path, document, rowType, files.First(), rows);
    }

    static FieldInfo?[] FieldsFor(CsvFile sheet, Type rowType, JobOutput output)
    {
        var known = Table.FieldsOf(rowType).ToDictionary(field => field.Name);
        var fields = new FieldInfo?[sheet.Columns.Count];
        for (var i = 0; i < fields.Length; i++)
        {
            var name = sheet.Columns[i];
            if (name.Length > 0 && !name.StartsWith('#') && !known.TryGetValue(name, out fields[i]))
                output.Error(sheet.File, 1, $"{rowType.Name} has no field \"{name}\".{Names.Hint(name, known.Keys)}");
        }
        return fields;
    }

    static TableBase ReadRow(CsvRow row, Type rowType, FieldInfo?[] fields, JobOutput output)
    {
        var data = (TableBase)Activator.CreateInstance(rowType)!;
        for (var i = 0; i < Math.Min(fields.Length, row.Cells.Length); i++)
        {
            var cell = row.Cells[i].Trim();
            if (fields[i] is not { } field || cell.Length == 0)
                continue;
            if (Value(cell, field) is { } value)
                field.SetValue(data, value);
            else
                output.Error(row.File, row.Line, $"{field.Name}: \"{cell}\" is not {Describe(field.FieldType)}.");
        }
        return data;
    }

    static object? Value(string cell, FieldInfo field)
    {
        if (field.FieldType.GetElementType() is not { } one)
            return Single(cell, field.FieldType);

        var sign = field.GetCustomAttribute<SeparatorAttribute>()?.Sign ?? ';';
        var parts = cell.Split(sign, StringSplitOptions.TrimEntries);
        var list = Array.CreateInstance(one, parts.Length);
        for (var i = 0; i < parts.Length; i++)
        {
            if (Single(parts[i], one) is not { } value)
                return null;
            list.SetValue(value, i);
        }
        return list;
    }

    static object? Single(string text, Type type)
    {
        if (type == typeof(string))
            return text;
        if (type == typeof(int))
            return int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var whole) ? whole : null;
        if (type == typeof(float))
            return float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : null;
        return text.ToLowerInvariant() switch
        {
            "true" or "1" => true,
            "false" or "0" => false,
            _ => null,
        };
    }

    static string Describe(Type type)
    {
        if (type.GetElementType() is { } one)
            return "a list in which each is " + Describe(one);
        return type == typeof(int) ? "a whole number" : type == typeof(float) ? "a number" : "true or false";
    }
}
