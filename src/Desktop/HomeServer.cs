using System.Net;
using System.Net.NetworkInformation;
using Willowmend.GameServer;

namespace Willowmend.Desktop;

/// <summary>The game server that this program plays with: one of its own, or one that runs elsewhere.</summary>
sealed class HomeServer : IDisposable
{
    readonly Uri? elsewhere;
    readonly Task<ServerHost?> starting;

    /// <summary>Begins to start a server, if none runs elsewhere; the window opens meanwhile.</summary>
    public HomeServer(Uri? elsewhere, string dataFolder)
    {
        this.elsewhere = elsewhere;
        starting = elsewhere == null ? Task.Run(() => Start(dataFolder)) : Task.FromResult<ServerHost?>(null);
    }

    /// <summary>Tells the game where the server is, and the secret of its own one. Without a server it plays offline.</summary>
    public void HandTo(Runtime runtime)
    {
        var server = starting.GetAwaiter().GetResult();
        if (server != null)
            Secrets.Instance.API_Server_Secret_Release = Secrets.Instance.API_Server_Secret_Beta = server.ApiSecret;
        var address = elsewhere?.AbsoluteUri.TrimEnd('/') ?? server?.Address;
        if (address == null)
        {
            runtime.Device.Network = NetworkState.None;
            return;
        }
        ConfigurationController.Instance.UseServer(address, server?.ContentAddress ?? address + ServerHost.ContentPath + "/");
        ConfigurationController.Instance.IsServerOwn = server != null;
        ConfigurationController.Instance.PrivacyPolicyURL = address + ServerHost.PrivacyPath;
        if (elsewhere is { IsLoopback: false })
            FollowNetwork(runtime);
    }

    public void Dispose() => starting.GetAwaiter().GetResult()?.DisposeAsync().AsTask().Wait();

    /// <summary>Tells the game when this machine loses its last line to others, and when it has one again.</summary>
    static void FollowNetwork(Runtime runtime)
    {
        runtime.Device.Network = Find();
        NetworkChange.NetworkAddressChanged += (_, _) => Note();
        NetworkChange.NetworkAvailabilityChanged += (_, _) => Note();

        void Note()
        {
            var state = Find();
            runtime.MainLoop.Post(() => runtime.Device.Network = state);
        }
    }

    /// <summary>Some lines cannot tell whether they are up; those that have an address count.</summary>
    static NetworkState Find()
    {
        try
        {
            return NetworkInterface.GetAllNetworkInterfaces().Any(static line => line.OperationalStatus != OperationalStatus.Down
                && line.GetIPProperties().UnicastAddresses.Any(static own => !IPAddress.IsLoopback(own.Address) && !own.Address.IsIPv6LinkLocal))
                ? NetworkState.Local
                : NetworkState.None;
        }
        catch (NetworkInformationException error)
        {
            Log.Warning($"Nobody knows whether there is a network: {error.Message}");
            return NetworkState.Local;
        }
    }

    static async Task<ServerHost?> Start(string dataFolder)
    {
        try
        {
            return await ServerHost.StartAsync(new() { DataFolder = Path.Combine(dataFolder, "server"), TestServices = true, RenewDamaged = true });
        }
        catch (Exception error)
        {
            Log.Error("The game's own server did not start; the game plays offline", error);
            return null;
        }
    }
}
