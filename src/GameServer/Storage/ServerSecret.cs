using System.Buffers.Text;
using System.Security.Cryptography;

namespace Willowmend.GameServer;

/// <summary>The secret that server and clients share.</summary>
static class ServerSecret
{
    /// <summary>The one that was set, else the one in the data folder, which is made at the first start.</summary>
    public static string Find(string set, string dataFolder)
    {
        if (set != "")
            return set;

        var file = Path.Combine(dataFolder, "secret.txt");
        if (!File.Exists(file))
        {
            var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
            if (!OperatingSystem.IsWindows())
                options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            using var writer = new StreamWriter(file, options);
            writer.Write(Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(24)));
        }
        return File.ReadAllText(file).Trim() is { Length: > 0 } secret
            ? secret
            : throw new InvalidOperationException($"{file} is empty. Write the secret into it, or delete it for a new one.");
    }
}
