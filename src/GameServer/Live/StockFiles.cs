using System.Security.Cryptography;
using Willowmend.Engine;

namespace Willowmend.GameServer;

/// <summary>The files that come with the server. A newer server renews them; what an operator changed or deleted stays so.</summary>
static class StockFiles
{
    const string Prefix = "Stock/";

    public static void Lay(string folder, Database database)
    {
        var assembly = typeof(StockFiles).Assembly;
        // A copy of the database that came here alone tells of files that lay elsewhere.
        if (!Directory.Exists(folder) && database.Run($"DELETE FROM stock_file") > 0)
            Log.Warning($"There is no {folder}, so the files that come with the server are laid anew.");
        foreach (var name in assembly.GetManifestResourceNames().Where(name => name.StartsWith(Prefix, StringComparison.Ordinal)))
        {
            using var stream = assembly.GetManifestResourceStream(name)!;
            var content = new byte[stream.Length];
            stream.ReadExactly(content);
            Lay(Path.Combine(folder, name[Prefix.Length..]), name, content, database);
        }
    }

    static void Lay(string file, string name, byte[] content, Database database)
    {
        var hash = SHA256.HashData(content);
        var laid = database.First($"SELECT hash FROM stock_file WHERE path = {name}", row => row.GetFieldValue<byte[]>(0));
        if (laid is not null && laid.AsSpan().SequenceEqual(hash))
            return;

        var there = File.Exists(file) ? File.ReadAllBytes(file) : null;
        var isOurs = there is null ? laid is null : SHA256.HashData(there).AsSpan().SequenceEqual(laid) || IsHalfWritten(there, content);
        if (isOurs)
            WholeFile.Write(file, content);
        database.Run($"INSERT OR REPLACE INTO stock_file (path, hash) VALUES ({name}, {hash})");
    }

    /// <summary>What a server leaves that was ended while it laid the file.</summary>
    static bool IsHalfWritten(byte[] there, byte[] content) => there.Length < content.Length && content.AsSpan().StartsWith(there);
}
