namespace Willowmend.Desktop;

/// <summary>An empty folder for a game that is only looked at, so that it never touches the player's own data. It goes with this object.</summary>
sealed class ScratchFolder : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("willowmend");

    public string Path => folder.FullName;

    public void Dispose() => folder.Delete(recursive: true);
}
