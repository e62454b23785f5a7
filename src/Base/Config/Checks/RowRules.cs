/*
 * Checks the rows of one table against the attributes on their fields and yields a RowFault for
 * each breach. The public Faults looks up the fields and rules of the row class, then sends
 * UniqueAttribute to Twins, which compares rows with each other, and the other rules to the
 * private Faults, which looks at one row at a time. Results are produced lazily, so nothing is
 * checked until the caller enumerates them.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Willowmend.Tables;

/// <summary>The rules beside the fields of rows, as far as a table can tell by itself whether it keeps them.</summary>
public static class RowRules
{
    /// <summary>
    /// Reflection runs once per row class in the usual case; later tables of that class reuse the
    /// result.
    /// </summary>
    static readonly ConcurrentDictionary<Type, (FieldInfo Field, Attribute[] Rules)[]> known = [];

    /// <summary>
    /// All rows must share the class of the first one, since its fields are used to read the
    /// others.
    /// </summary>
    public static IEnumerable<RowFault> Faults(IReadOnlyList<TableBase> rows)
    {
        if (rows.Count == 0)
            yield break;
        foreach (var (field, rules) in known.GetOrAdd(rows[0].GetType(), RulesOf))
            foreach (var rule in rules)
                foreach (var fault in rule is UniqueAttribute ? Twins(field, rows) : rows.SelectMany(row => Faults(rule, field, row)))
                    yield return fault with { Text = $"{field.Name}: {fault.Text}" };
    }

    /// <summary>The value of a field, or each value of its list.</summary>
    public static IEnumerable<object> Each(object? value) => value is Array list ? list.Cast<object>() : [value!];

    /// <summary>
    /// Inherited public fields are included, so an RVAd row is also checked by the rules in
    /// PlaceRow and PlayerRow.
    /// </summary>
    static (FieldInfo, Attribute[])[] RulesOf(Type row) =>
        [.. row.GetFields(BindingFlags.Public | BindingFlags.Instance).Select(static field => (field, field.GetCustomAttributes().ToArray()))];

    static IEnumerable<RowFault> Twins(FieldInfo field, IReadOnlyList<TableBase> rows)
    {
        var seen = new Dictionary<object, TableBase>();
        foreach (var row in rows)
        {
            var value = field.GetValue(row)!;
            // The first holder stays in the dictionary: if three rows have id 5, the second and
            // third are reported, both with the first as twin. A 0 counts as a value.
            if (value is not "" && !seen.TryAdd(value, row))
                yield return new(row, $"{value} is already used", seen[value]);
        }
    }

    static IEnumerable<RowFault> Faults(Attribute rule, FieldInfo field, TableBase row)
    {
        var value = field.GetValue(row);
        var count = value is Array list ? list.Length : 0;
        // Rules that need other tables or assets, such as RefersAttribute, end in the empty
        // default. For AtLeast(1), the list 3, 0, -1 gives two faults, one per low number.
        return rule switch
        {
            NeededAttribute when value is "" || value is Array && count == 0 => [new(row, "The cell must not be empty.")],
            SameLengthAsAttribute same when !(same.OrEmpty && count == 0)
                && LengthOf(row, same.List) is var other
                && other != count =>
                [new(row, $"There are {count} values, but {other} in {same.List}.")],
            AtLeastAttribute least => Each(value).Where(number => Convert.ToDouble(number, CultureInfo.InvariantCulture) < least.Least)
                .Select(number => new RowFault(row, FormattableString.Invariant($"{number} is below {least.Least}."))),
            _ => [],
        };
    }

    /// <summary>
    /// The name must be that of a public array field; otherwise this throws instead of reporting a
    /// fault.
    /// </summary>
    static int LengthOf(TableBase row, string list) => ((Array)row.GetType().GetField(list)!.GetValue(row)!).Length;
}
