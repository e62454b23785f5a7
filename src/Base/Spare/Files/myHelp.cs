/// <summary>Copies and clears objects, and finds files below a folder.</summary>
public static class myHelp
{
    static readonly string[] unwanted = [".DS_Store", ".meta"];

    /// <summary>A copy below a parent, placed there as the model says; null if one of them is missing.</summary>
    public static SceneObject? CloneAndSetParent(SceneObject? target, SceneObject? parent)
    {
        if (target.Exists() && parent.Exists())
            return target.Copy(parent);
        Log.Error(target.Exists() ? "parent为空: there is no parent" : "CloneTarget为空: there is nothing to copy");
        return null;
    }

    public static SceneObject CloneAndSetParent(SceneObject target, SceneObject parent, Vector3 position, Quaternion rotation, Vector3 scale)
    {
        var copy = target.Copy(parent);
        copy.Rotation = rotation;
        (copy.LocalPosition, copy.LocalScale) = (position, scale);
        return copy;
    }

    public static void ClearChildsImmediate(SceneObject? thing)
    {
        foreach (var child in thing?.Children.ToArray() ?? [])
            child.DestroyNow();
    }

    /// <summary>The folder's own files, then those of each folder in it.</summary>
    public static List<string> GetAllFile(string path) => [.. FilesBelow(path).Where(static file => !unwanted.Any(file.Contains))];

    public static List<string> GetAllDirectory(string path) => IsFolder(path) ? [.. Directory.GetDirectories(path)] : [];

    /// <summary>Writes a text and a line's end, under the name in small letters.</summary>
    public static void CreateFile(string path, string name, string text)
    {
        Directory.CreateDirectory(path);
        WholeFile.Write(Path.Combine(path, name.ToLowerInvariant()), System.Text.Encoding.UTF8.GetBytes(text + Environment.NewLine));
    }

    /// <summary>The first file of exactly this name, or an empty text.</summary>
    public static string FindAndGetFilePath(string name, string path) => FilesBelow(path).FirstOrDefault(file => name != "" && Path.GetFileName(file) == name) ?? "";

    /// <summary>The path below the game's data folder, with slashes.</summary>
    public static string GetAssetRelativePathFormFullPath(string path)
    {
        path = path.Replace('\\', '/');
        return Runtime.Current.DataFolder is { } home ? path.Replace($"{home.Replace('\\', '/')}/", "", StringComparison.Ordinal) : path;
    }

    static IEnumerable<string> FilesBelow(string path) => IsFolder(path)
        ? Directory.GetFiles(path).Concat(Directory.GetDirectories(path).SelectMany(static folder => Directory.GetFiles(folder, "*", SearchOption.AllDirectories)))
        : [];

    static bool IsFolder(string path)
    {
        if (Directory.Exists(path))
            return true;
        Log.Warning($"目标路径不对: {path} (there is no such folder)");
        return false;
    }
}
