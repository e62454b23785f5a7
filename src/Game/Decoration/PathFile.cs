/// <summary>Says where the dynamic resources of the decoration lie.</summary>
public class PathFile
{
    public readonly Dictionary<string, ResProp> DicPathFile = [];
    public readonly Dictionary<string, string> DicPathFileOther = [];
}

/// <summary>A resource's bundle and its path in it.</summary>
public class ResProp
{
    public string BatchName = "";
    public string path = "";
}

/// <summary>Holds the one path file of the running game.</summary>
public static class GlobalData
{
    static readonly PerRuntime<PathFile> pathFile = new(() => new PathFile());

    public static PathFile g_pathFile => pathFile.Value;
}
