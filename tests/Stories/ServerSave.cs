using System.IO.Compression;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;

namespace Willowmend.Stories;

/// <summary>What a server holds, changed while the server is down.</summary>
static class ServerSave
{
    /// <summary>Copies the server's database, as an operator does.</summary>
    /// <param name="folder">The folder of the story.</param>
    public static void Copy(string folder) => Copy(Database(folder), Backup(folder));

    /// <summary>Brings the copy back.</summary>
    public static void BringBack(string folder) => Copy(Backup(folder), Database(folder));

    /// <summary>Changes the only save as if another device had sent it.</summary>
    public static void Change(string folder, Action<JsonNode> change)
    {
        using var database = new SqliteConnection($"Data Source={Database(folder)};Pooling=False");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = "SELECT json FROM profile";
        var save = JsonNode.Parse(new GZipStream(new MemoryStream((byte[])command.ExecuteScalar()!), CompressionMode.Decompress))!;
        change(save);
        command.CommandText = "UPDATE profile SET version = version + 1000, json = $json";
        command.Parameters.AddWithValue("$json", save.ToJsonString());
        Assert.Equal(1, command.ExecuteNonQuery());
    }

    static string Database(string folder) => Path.Combine(folder, "server", "server.db");
    static string Backup(string folder) => Path.Combine(folder, "copy.db");

    static void Copy(string from, string to)
    {
        using var source = new SqliteConnection($"Data Source={from};Pooling=False");
        using var target = new SqliteConnection($"Data Source={to};Pooling=False");
        source.Open();
        target.Open();
        source.BackupDatabase(target);
    }
}
