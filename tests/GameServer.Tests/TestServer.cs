using Microsoft.Data.Sqlite;

namespace Willowmend.GameServer.Tests;

/// <summary>A real server on a free port, with a data folder and a clock of its own.</summary>
sealed class TestServer : IAsyncDisposable
{
    ServerOptions options = new() { DataFolder = "", TestServices = true };

    TestServer() { }

    public SettableClock Clock { get; } = new();
    public ServerHost Host { get; private set; } = null!;
    public string Folder { get; } = Directory.CreateTempSubdirectory("willowmend-server-").FullName;
    public string Live => Path.Combine(Folder, "live");
    public string Content => Path.Combine(Folder, "content");

    public static async Task<TestServer> Start()
    {
        var server = new TestServer();
        await server.Open();
        return server;
    }

    /// <param name="meanwhile">What happens to the data folder while the server is down.</param>
    /// <param name="with">Changes the options.</param>
    public async Task Restart(Action? meanwhile = null, Func<ServerOptions, ServerOptions>? with = null)
    {
        await Host.DisposeAsync();
        meanwhile?.Invoke();
        options = with?.Invoke(options) ?? options;
        await Open();
    }

    /// <summary>A new player, logged in from a device of its own.</summary>
    public async Task<TestPlayer> Join(string device)
    {
        var player = new TestPlayer(Host.Address, Host.ApiSecret, device);
        await player.LogIn();
        return player;
    }

    /// <summary>Puts one of the operator's files in place and lets the server notice.</summary>
    public void Edit(string path, string text)
    {
        var file = Path.Combine(Live, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        Clock.Advance(TimeSpan.FromSeconds(2));
    }

    /// <summary>Changes the database as an operator does, beside the running server.</summary>
    public void Change(string sql)
    {
        using var database = new SqliteConnection($"Data Source={Path.Combine(Folder, "server.db")};Pooling=False");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = sql;
        Assert.Equal(1, command.ExecuteNonQuery());
    }

    public async ValueTask DisposeAsync()
    {
        await Host.DisposeAsync();
        Directory.Delete(Folder, recursive: true);
    }

    async Task Open() => Host = await ServerHost.StartAsync(options with { DataFolder = Folder }, Clock);
}

/// <summary>The real clock, moved forward at will.</summary>
sealed class SettableClock : TimeProvider
{
    TimeSpan ahead;

    public void Advance(TimeSpan by) => ahead += by;

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + ahead;
    public override long GetTimestamp() => base.GetTimestamp() + (long)(ahead.TotalSeconds * TimestampFrequency);
}
