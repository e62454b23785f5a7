using Willowmend.GameServer;

namespace Willowmend.Desktop;

/// <summary>The game server that this program plays with: one of its own, or one that runs elsewhere.</summary>
sealed class HomeServer : IDisposable
{
    readonly Uri? elsewhere;
    readonly Task<ServerHost?> starting;

    /// <summary>Starts a server beside the window, which opens meanwhile. The secrets must be there.</summary>
    public HomeServer(Uri? elsewhere, string dataFolder)
    {
        this.elsewhere = elsewhere;
        var secret = Secrets.Instance.API_Server_Secret_Beta;
        starting = elsewhere == null ? Task.Run(() => Start(dataFolder, secret)) : Task.FromResult<ServerHost?>(null);
    }

    /// <summary>Tells the game where the server is. Without one it plays offline.</summary>
    public void HandTo(Runtime runtime)
    {
        var server = starting.GetAwaiter().GetResult();
        var address = elsewhere?.AbsoluteUri.TrimEnd('/') ?? server?.Address;
        if (address == null)
            runtime.Device.Network = NetworkState.None;
        else
            ConfigurationController.Instance.UseServer(address, server?.ContentAddress ?? address + ServerHost.ContentPath + "/");
    }

    public void Dispose() => starting.GetAwaiter().GetResult()?.DisposeAsync().AsTask().Wait();

    static async Task<ServerHost?> Start(string dataFolder, string secret)
    {
        try
        {
            return await ServerHost.StartAsync(new() { DataFolder = Path.Combine(dataFolder, "server"), ApiSecret = secret, TestServices = true });
        }
        catch (Exception error)
        {
            Log.Error("The game's own server did not start; the game plays offline", error);
            return null;
        }
    }
}
