namespace Willowmend.Desktop;

/// <summary>Keeps a second copy of the game off the player's data, for each would overwrite what the other one saves.</summary>
static class DataClaim
{
    const string FileName = "running";

    /// <summary>What Windows, Linux and Mac call a file that somebody else holds.</summary>
    const int SharingViolation = unchecked((int)0x80070020), WouldBlock = 11, WouldBlockOnMac = 35;

    /// <summary>Claims a folder until the result is disposed or the program ends, however it ends.</summary>
    public static IDisposable On(string folder)
    {
        Directory.CreateDirectory(folder);
        try
        {
            return new FileStream(Path.Combine(folder, FileName), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException error) when (error.HResult is SharingViolation or WouldBlock or WouldBlockOnMac)
        {
            throw new AlreadyRunningException(folder);
        }
    }
}

/// <summary>Another copy of the game has the player's data.</summary>
sealed class AlreadyRunningException(string folder) : IOException($"Another copy of the game is running with those in {folder}.");
