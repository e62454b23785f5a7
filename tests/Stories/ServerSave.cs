using System.IO.Compression;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;

namespace Willowmend.Stories;

/// <summary>The only save that a server holds, changed while the server is down.</summary>
static class ServerSave
{
    /// <summary>Changes it as if another device had sent it.</summary>
    /// <param name="folder">The folder of the story.</param>
    public static void Change(string folder, Action<JsonNode> change)
    {
        using var database = new SqliteConnection($"Data Source={Path.Combine(folder, "server", "server.db")};Pooling=False");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = "SELECT json FROM profile";
        var save = JsonNode.Parse(new GZipStream(new MemoryStream((byte[])command.ExecuteScalar()!), CompressionMode.Decompress))!;
        change(save);
        command.CommandText = "UPDATE profile SET version = version + 1000, json = $json";
        command.Parameters.AddWithValue("$json", save.ToJsonString());
        Assert.Equal(1, command.ExecuteNonQuery());
    }
}
