using System.Buffers.Text;
using System.Security.Cryptography;
using Willowmend.Engine;

namespace Willowmend.GameServer;

/// <summary>The secret that server and clients share.</summary>
static class ServerSecret
{
    /// <summary>The one that was set, else the one in the data folder, which is made when there is none.</summary>
    public static string Find(string set, string dataFolder)
    {
        if (set != "")
            return set;

        var file = Path.Combine(dataFolder, "secret.txt");
        if (File.Exists(file) && WholeFile.Read(file).Trim() is { Length: > 0 } kept)
            return kept;
        if (File.Exists(file))
            Log.Warning($"{file} was empty and has a new secret now. Clients elsewhere need it.");
        var made = Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(24));
        WholeFile.Write(file, made, isSecret: true);
        return made;
    }
}
