using Willowmend.Engine;

namespace Willowmend.GameServer;

/// <summary>A file about players, which no other user of the machine may read.</summary>
static class OwnersFile
{
    /// <summary>Makes it, or takes the rights of others away from one that is there. Afterwards it can be written.</summary>
    public static void Make(string path)
    {
        const UnixFileMode owners = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        var options = new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.ReadWrite, Share = FileShare.ReadWrite };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = owners;
        WholeFile.Insist(() => new FileStream(path, options).Dispose());
        if (!OperatingSystem.IsWindows())
            File.SetUnixFileMode(path, owners);
    }
}
