namespace Willowmend.Desktop;

/// <summary>Keeps a second copy of the game off the player's data, for each would overwrite what the other one saves.</summary>
static class DataClaim
{
    const string FileName = "running";

    /// <summary>Claims a folder until the result is disposed or the program ends, however it ends.</summary>
    public static IDisposable On(string folder)
    {
        var path = Path.Combine(folder, FileName);
        try
        {
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(path))
        {
            throw new IOException($"Another copy of the game is running with those in {folder}.");
        }
    }
}
