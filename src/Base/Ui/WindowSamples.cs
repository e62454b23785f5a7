using System.Reflection;

/// <summary>Finds all windows and opens each with something in it, for pictures and for tests.</summary>
public static class WindowSamples
{
    const string Prefabs = "prefabs";

    /// <summary>The windows that there are: those with a controller.</summary>
    public static IEnumerable<string> Paths =>
        WindowRegistry.All.Keys.Concat(Templates()).Distinct(StringComparer.OrdinalIgnoreCase).Where(path => UIManager.ControllerOf(path) != null);

    public static void Open(string path)
    {
        if (UIManager.ControllerOf(path)?.Type is { } type && type.IsAssignableTo(typeof(ISampled)))
            type.GetMethod(nameof(ISampled.OpenSample), BindingFlags.Public | BindingFlags.Static)!.CreateDelegate<Action>()();
        else
            UIManager.Instance.OpenHomeWindow(path);
    }

    /// <summary>The paths of all templates of the built content that could be windows.</summary>
    static IEnumerable<string> Templates()
    {
        if (BuiltContent.Find() is not { } content)
            yield break;
        var folder = Path.Combine(content, "assetpack", Prefabs);
        foreach (var file in Directory.EnumerateFiles(folder, "*" + Bundle.Extension, SearchOption.AllDirectories))
            foreach (var entry in Bundle.Open(file).Entries)
                if (entry.Kind == AssetKinds.Of(typeof(Template)).Name)
                    yield return $"{Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/')}/{entry.Name}";
    }
}
