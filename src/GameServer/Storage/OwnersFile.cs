namespace Willowmend.GameServer;

/// <summary>A file about players, which no other user of the machine may read.</summary>
static class OwnersFile
{
    /// <summary>Makes it, or takes the rights of others away from one that is there.</summary>
    public static void Make(string path)
    {
        if (OperatingSystem.IsWindows())
            return;
        const UnixFileMode owners = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (new FileStream(path, new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.ReadWrite, Share = FileShare.ReadWrite, UnixCreateMode = owners })) { }
        File.SetUnixFileMode(path, owners);
    }
}
