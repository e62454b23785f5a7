using ImGuiNET;

namespace DataInspector;

/// <summary>Draws the entries of a collection. Long ones can be searched and are shown in parts that open.</summary>
public static class GUIContainerTools
{
    const int LongestKey = 28, KeptOfKey = 12;

    /// <summary>Reads and writes a collection by its keys.</summary>
    public interface IDictParser
    {
        int Size(object collection);
        object[] Keys(Inspector.Options options, object collection);
        object? Get(object dict, object key);
        void Set(object dict, object key, object? value);
        Type? ValueType(object dict);
        bool Resizable(object collection);
        object Resize(object collection, int size);
    }

    /// <summary>Answers whether an entry was changed.</summary>
    public static bool EditDict(Inspector inspector, string path, object dict, IDictParser parser)
    {
        var filter = parser.Size(dict) < inspector.options.showSearchAtSize ? "" : Search(inspector.searches, path);
        var keys = parser.Keys(inspector.options, dict).Where(key => filter == "" || $"{key}".Contains(filter, StringComparison.Ordinal)).ToArray();
        if (inspector.options.sortFields)
            keys = Sorted(keys);
        return Traversal(inspector, path, dict, parser, keys);
    }

    /// <summary>The size of the parts in which so many entries are shown: a power of the bucket, so that no level has more parts than one has entries.</summary>
    public static int StepFor(int count, int bucket)
    {
        var step = bucket;
        while ((long)step * bucket < count)
            step *= bucket;
        return step;
    }

    public static string CutName(string key)
    {
        var line = key.Replace("\n", "", StringComparison.Ordinal);
        return line.Length < LongestKey ? line : $"{line[..KeptOfKey]}...{line[^KeptOfKey..]}";
    }

    static string Search(Dictionary<string, string> searches, string path)
    {
        var text = searches.GetValueOrDefault(path, "");
        using var indent = GUITools.Indent();
        GUITools.LabelField("Search: ");
        ImGui.SetNextItemWidth(-60);
        ImGui.InputText("##search", ref text, 100);
        return searches[path] = text;
    }

    static object[] Sorted(object[] keys)
    {
        if (keys.Length == 0)
            return keys;
        if (keys[0].GetType().IsPrimitive && keys.All(key => key.GetType() == keys[0].GetType()))
            return [.. keys.Order()];
        return [.. keys.OrderBy(static key => $"{key}", StringComparer.Ordinal)];
    }

    static bool Traversal(Inspector inspector, string path, object dict, IDictParser parser, ReadOnlySpan<object> keys)
    {
        var (bucket, isChanged) = (Math.Max(2, inspector.options.listBucketSize), false);
        if (keys.Length <= bucket)
        {
            foreach (var key in keys)
                isChanged |= InspectElement(inspector, path, dict, parser, key);
            return isChanged;
        }
        var step = StepFor(keys.Length, bucket);
        for (var start = 0; start < keys.Length; start += step)
        {
            var part = keys[start..Math.Min(start + step, keys.Length)];
            var place = $"{path}[{part[0]}~{part[^1]}]";
            ImGui.PushID(place);
            var isOpen = inspector.isFoldout[place] = GUITools.Foldout(inspector.isFoldout.GetValueOrDefault(place), $"{CutName($"{part[0]}")}, ...");
            ImGui.NewLine();
            ImGui.PopID();
            if (!isOpen)
                continue;
            using (GUITools.Indent())
                isChanged |= Traversal(inspector, path, dict, parser, part);
        }
        return isChanged;
    }

    static bool InspectElement(Inspector inspector, string path, object dict, IDictParser parser, object key)
    {
        var value = parser.Get(dict, key);
        return inspector.Inspect(CutName($"{key}"), $"{path}.{key}", value, parser.ValueType(dict), changed: now =>
        {
            if (!ReferenceEquals(now, value))
                parser.Set(dict, key, now);
        });
    }
}
