using System.Net;
using System.Net.Sockets;
using System.Text;
using Google.Protobuf;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.Extensions.FileProviders;
using Willowmend.Engine;

namespace Willowmend.GameServer;

/// <summary>A running server. Any program can start one; it stops when disposed.</summary>
public sealed class ServerHost : IAsyncDisposable
{
    /// <summary>Below it lie the content files.</summary>
    public const string ContentPath = "/content";

    /// <summary>What the server keeps about its players, for them to read.</summary>
    public const string PrivacyPath = PagesPath + "/privacy.html";

    const string PagesPath = "/pages";

    readonly WebApplication app;
    readonly Database database;
    readonly LiveFolders live;
    readonly PushChannel pushes;

    ServerHost(WebApplication app, Database database, LiveFolders live, PushChannel pushes, string apiSecret)
    {
        (this.app, this.database, this.live, this.pushes) = (app, database, live, pushes);
        ApiSecret = apiSecret;
        Address = app.Urls.Single().TrimEnd('/');
    }

    /// <summary>Where the server listens, without a slash at its end.</summary>
    public string Address { get; }

    /// <summary>Where the content files are, with a slash at its end.</summary>
    public string ContentAddress => Address + ContentPath + "/";

    /// <summary>The secret that clients need.</summary>
    public string ApiSecret { get; }

    /// <summary>Starts a server and returns once it listens.</summary>
    public static async Task<ServerHost> StartAsync(ServerOptions options, TimeProvider? clock = null)
    {
        clock ??= TimeProvider.System;
        var dataFolder = Directory.CreateDirectory(options.DataFolder).FullName;
        var secret = ServerSecret.Find(options.ApiSecret, dataFolder);
        var database = Database.Open(Path.Combine(dataFolder, "server.db"), options.RenewDamaged);
        try
        {
            var liveFolder = Path.Combine(dataFolder, "live");
            var published = Directory.CreateDirectory(Path.Combine(dataFolder, "content")).FullName;
            var built = options.ContentFolder == "" ? BuiltContent.Find() : options.ContentFolder;
            StockFiles.Lay(liveFolder, database);

            var sessions = new Sessions(database, clock);
            var envelope = new Envelope(Encoding.UTF8.GetBytes(secret));
            var paces = new Paces(clock);
            var live = new LiveFolders(liveFolder, published, built, database, clock);
            var api = new ApiServer(envelope, sessions, paces, options.PublicAddress.TrimEnd('/'), clock);
            Features.Map(api, options, secret, database, live, sessions, paces, clock);
            var pushes = new PushChannel(api, envelope, sessions);
            var app = Build(options.Address);
            app.UseForwardedHeaders(Forwarding(options.Proxy));
            var kept = built != null && options.KeepContent ? new KeptContent(built, Path.Combine(dataFolder, "kept")) : null;
            Serve(app, ContentPath, Content(built, published, kept));
            Serve(app, Announcements.PicturePath, Files(live.Pictures));
            Serve(app, PagesPath, Files(Path.Combine(liveFolder, "pages")));
            var process = ProcessScope.Current;
            app.Use(next => http =>
            {
                process.Enter();
                return next(http);
            });
            app.UseWebSockets();
            app.Use(next => http => http.Request.Path.StartsWithSegments(PushChannel.Path) ? pushes.Accept(http) : next(http));
            app.Run(api.Answer);
            try { await app.StartAsync(); }
            catch (Exception error) when (error is SocketException or ArgumentException or InvalidOperationException)
            {
                throw new IOException($"Nobody can listen on {options.Address}: {error.Message}", error);
            }
            return new ServerHost(app, database, live, pushes, secret);
        }
        catch
        {
            database.Dispose();
            throw;
        }
    }

    /// <summary>Sends a message to every open push channel of a player, and returns how many there were.</summary>
    public Task<int> PushAsync(ulong player, IMessage message) => pushes.Send((long)player, message);

    /// <summary>Reads what the operator has changed, and names his mistakes in the log. Otherwise that waits for a player who asks.</summary>
    public void LookAtLiveFiles() => live.Look();

    public async ValueTask DisposeAsync()
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromMilliseconds(300));
        await app.StopAsync(patience.Token);
        await app.DisposeAsync();
        database.Dispose();
    }

    static WebApplication Build(string address)
    {
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => kestrel.AddServerHeader = false);
        builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
        var app = builder.Build();
        app.Urls.Add(address);
        return app;
    }

    /// <summary>Takes a proxy's word for who asks; anybody else could name whom he likes.</summary>
    static ForwardedHeadersOptions Forwarding(string proxy)
    {
        var forwarding = new ForwardedHeadersOptions { ForwardedHeaders = ForwardedHeaders.XForwardedFor };
        if (proxy != "")
            forwarding.KnownProxies.Add(IPAddress.TryParse(proxy, out var address) ? address : throw new InvalidDataException($"\"proxy\" is no address: {proxy}"));
        return forwarding;
    }

    static void Serve(WebApplication app, string path, IFileProvider files) => app.UseStaticFiles(new StaticFileOptions
    {
        RequestPath = path,
        FileProvider = files,
        ServeUnknownFileTypes = true,
    });

    // What is put into the data folder goes before the build: a newer version, or the files of an activity.
    static IFileProvider Content(string? built, string published, KeptContent? kept) =>
        built != null ? new CompositeFileProvider(Files(published), new BuiltFiles(built, kept)) : Files(published);

    static PhysicalFileProvider Files(string folder) => new(Directory.CreateDirectory(folder).FullName);

    /// <summary>Leaves Ctrl+C and the like to the program that the server runs in.</summary>
    sealed class GuestLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancel) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancel) => Task.CompletedTask;
    }
}
