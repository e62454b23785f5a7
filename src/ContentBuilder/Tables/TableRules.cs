using System.Globalization;
using System.Reflection;
using Willowmend.Tables;

namespace Willowmend.ContentBuilder.Tables;

/// <summary>Checks tables against the rules that stand beside the fields of their rows.</summary>
sealed class TableRules(TableSet tables, JobOutput output)
{
    readonly Dictionary<Type, HashSet<int>> ids = [];

    public void Check(Table table)
    {
        foreach (var field in table.Fields)
        {
            if (field.GetCustomAttribute<UniqueAttribute>() is not null)
                CheckUnique(table, field);
            foreach (var rule in field.GetCustomAttributes())
                foreach (var row in table.Rows)
                    Check(rule, field, row);
        }
    }

    void CheckUnique(Table table, FieldInfo field)
    {
        var seen = new Dictionary<object, TableRow>();
        foreach (var row in table.Rows)
        {
            var value = field.GetValue(row.Data)!;
            if (value is not "" && !seen.TryAdd(value, row))
                output.Error(row.File, row.Line, $"{field.Name}: {value} is already used in {seen[value].File}({seen[value].Line}).");
        }
    }

    void Check(Attribute rule, FieldInfo field, TableRow row)
    {
        var value = field.GetValue(row.Data);
        var count = value is Array list ? list.Length : 0;
        void Fault(string message) => output.Error(row.File, row.Line, $"{field.Name}: {message}");

        switch (rule)
        {
            case NeededAttribute when value is "" || value is Array && count == 0:
                Fault("The cell must not be empty.");
                break;
            case SameLengthAsAttribute same when !(same.OrEmpty && count == 0):
                var other = ((Array)row.Data.GetType().GetField(same.List)!.GetValue(row.Data)!).Length;
                if (count != other)
                    Fault($"There are {count} values, but {other} in {same.List}.");
                break;
            case AtLeastAttribute least:
                foreach (var number in Each(value).Where(number => Convert.ToDouble(number, CultureInfo.InvariantCulture) < least.Least))
                    Fault(FormattableString.Invariant($"{number} is below {least.Least}."));
                break;
            case RefersAttribute refers:
                foreach (int id in Each(value))
                    if (id != refers.None && !refers.Rows.Any(rows => IdsOf(rows).Contains(id)))
                        Fault($"No {string.Join(" or ", refers.Rows.Select(rows => rows.Name))} has the id {id}." +
                            Names.Hint(Text(id), refers.Rows.SelectMany(IdsOf).Select(Text)));
                break;
            case TextKeyAttribute when value is string { Length: > 0 } key:
                output.Check("text", key, row.File, row.Line);
                break;
            case SpriteAttribute sprite:
                foreach (string name in Each(value).Where(name => name is not ""))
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

    static IEnumerable<object> Each(object? value) => value is Array list ? list.Cast<object>() : [value!];
}
