using Willowmend.GameServer;

namespace Willowmend.Game.Tests;

/// <summary>A game without a window beside a real server of its own.</summary>
public abstract class ServerTest(string? dataFolder = null) : RuntimeTest(dataFolder), IAsyncLifetime
{
    protected string Folder { get; } = Directory.CreateTempSubdirectory("server").FullName;
    protected ServerHost Server { get; private set; } = null!;

    protected ServerTime ServerClock { get; } = new();

    protected static StorageManager Save => StorageManager.Instance;
    protected static AccountManager Account => AccountManager.Instance;

    public virtual async Task InitializeAsync()
    {
        Secrets.Use(Runtime.DataFolder, mayMake: true);
        Server = await StartServer();
        Settings(Server.Address);
        new StorageSubSystem().Init();
        Account.Init();
    }

    public async Task DisposeAsync()
    {
        await Server.DisposeAsync();
        Directory.Delete(Folder, recursive: true);
    }

    protected Task<ServerHost> StartServer(string address = "http://127.0.0.1:0") => ServerHost.StartAsync(new ServerOptions
    {
        DataFolder = Folder,
        Address = address,
        ApiSecret = Secrets.Instance.API_Server_Secret_Beta,
        TestServices = true,
    }, ServerClock);

    /// <summary>Tells the game where its server is, and gives it what else a test needs.</summary>
    protected void Settings(string address, params ReadOnlySpan<(string Path, string Text)> others)
    {
        var assets = new MemoryAssets();
        assets.Add(ConfigurationController.ConfigurationControllerPath,
            $$"""{"version":1,"API_Server_URL_Beta":"{{address}}","API_Server_Timeout_Beta":2}""");
        foreach (var (path, text) in others)
            assets.Add(path, text);
        Runtime.Assets.Add(assets);
    }

    /// <summary>Runs frames until the condition holds; fails after half a minute of the clock on the wall.</summary>
    protected void Await(Func<bool> condition, string what)
    {
        var (hand, start) = (new Hand(Runtime), System.Diagnostics.Stopwatch.GetTimestamp());
        while (!condition())
        {
            hand.WaitFrames();
            Thread.Sleep(1);
            Assert.True(System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalSeconds < 30, $"waited in vain for {what}");
        }
    }

    protected void Login()
    {
        bool? result = null;
        Account.Login(ok => result = ok);
        Await(() => result != null, "the login");
        Assert.True(result);
    }

    /// <summary>The server's clock, which a test may set ahead: who asks for much is answered again after a while.</summary>
    protected sealed class ServerTime : TimeProvider
    {
        TimeSpan skipped;

        public void Skip(TimeSpan time) => skipped += time;

        public override DateTimeOffset GetUtcNow() => System.GetUtcNow() + skipped;
    }
}
