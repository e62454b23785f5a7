using System.Globalization;
using System.Reflection;
using Willowmend.Tables;

namespace Willowmend.ContentBuilder.Tables;

/// <summary>Checks tables against the rules that stand beside the fields of their rows, those that only the whole content can answer as well.</summary>
sealed class TableRules(TableSet tables, JobOutput output)
{
    readonly Dictionary<Type, HashSet<int>> ids = [];

    public void Check(Table table)
    {
        foreach (var fault in RowRules.Faults([.. table.Rows.Select(row => row.Data)]))
        {
            var row = table.Rows.First(row => row.Data == fault.Row);
            var twin = table.Rows.FirstOrDefault(row => row.Data == fault.Twin);
            output.Error(row.File, row.Line, twin == null ? fault.Text : $"{fault.Text} in {twin.File}({twin.Line}).");
        }
        foreach (var field in table.Fields)
            foreach (var rule in field.GetCustomAttributes())
                foreach (var row in table.Rows)
                    Check(rule, field, row);
    }

    void Check(Attribute rule, FieldInfo field, TableRow row)
    {
        var value = field.GetValue(row.Data);
        void Fault(string message) => output.Error(row.File, row.Line, $"{field.Name}: {message}");

        switch (rule)
        {
            case RefersAttribute refers:
                foreach (int id in RowRules.Each(value))
                    if (id != refers.None && !refers.Rows.Any(rows => IdsOf(rows).Contains(id)))
                        Fault($"No {string.Join(" or ", refers.Rows.Select(rows => rows.Name).Distinct())} has the id {id}." +
                            Names.Hint(Text(id), refers.Rows.SelectMany(IdsOf).Select(Text)));
                break;
            case TextKeyAttribute when value is string { Length: > 0 } key:
                output.Check("text", key, row.File, row.Line);
                break;
            case SpriteAttribute sprite:
                foreach (string name in RowRules.Each(value).Where(name => name is not ""))
                    output.Check("sprite", $"{sprite.Atlas}/{name}", row.File, row.Line);
                break;
            case OneOfAttribute one when value is string { Length: > 0 } word && !one.Values.Contains(word):
                Fault($"\"{word}\" is not known.{Names.Hint(word, one.Values)}");
                break;
        }
    }

    HashSet<int> IdsOf(Type rowType)
    {
        if (!ids.TryGetValue(rowType, out var known))
            ids[rowType] = known = [.. tables.RowsOf(rowType).Select(row => row.Data.GetID())];
        return known;
    }

    static string Text(int id) => id.ToString(CultureInfo.InvariantCulture);
}
