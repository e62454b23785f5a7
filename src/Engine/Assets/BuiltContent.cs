namespace Willowmend.Engine;

/// <summary>Finds what the content build wrote.</summary>
public static class BuiltContent
{
    /// <summary>The folder "content" beside the program, or build/content of the checkout that the program runs from; null when there is neither.</summary>
    public static string? Find()
    {
        var start = AppContext.BaseDirectory;
        if (IsBuilt(Path.Combine(start, "content")))
            return Path.Combine(start, "content");
        for (var folder = new DirectoryInfo(start); folder != null; folder = folder.Parent)
            if (IsBuilt(Path.Combine(folder.FullName, "build", "content")))
                return Path.Combine(folder.FullName, "build", "content");
        return null;
    }

    /// <summary>Lets a library load what the content build wrote; one line in the log if there is nothing.</summary>
    public static void AddTo(AssetLibrary library)
    {
        if (Find() is { } folder)
            AddTo(library, folder);
        else
            Log.Error("There is no built content beside the program or in build/content above it; everything shows stand-ins.");
    }

    /// <summary>Lets a library load from the bundles that ship with the program, then from what is built in.</summary>
    public static void AddTo(AssetLibrary library, string folder)
    {
        library.PackedFolder = Path.Combine(folder, "assetpack");
        library.Bundles.Add(library.PackedFolder);
        library.Bundles.Add(Path.Combine(folder, "builtin"));
    }

    static bool IsBuilt(string folder) => Directory.Exists(Path.Combine(folder, "builtin"));
}
