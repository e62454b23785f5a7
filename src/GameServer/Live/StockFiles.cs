using System.Security.Cryptography;

namespace Willowmend.GameServer;

/// <summary>The files that come with the server. A newer server renews them; what an operator changed or deleted stays so.</summary>
static class StockFiles
{
    const string Prefix = "Stock/";

    public static void Lay(string folder, Database database)
    {
        var assembly = typeof(StockFiles).Assembly;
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

        var isOurs = laid is null
            ? !File.Exists(file)
            : File.Exists(file) && SHA256.HashData(File.ReadAllBytes(file)).AsSpan().SequenceEqual(laid);
        if (isOurs)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, content);
        }
        database.Run($"INSERT OR REPLACE INTO stock_file (path, hash) VALUES ({name}, {hash})");
    }
}
