namespace Gameplay;

/// <summary>Decides at start whether the game runs with the network, and again when the network comes back.</summary>
public class NetworkSubSystem : GlobalSystem<NetworkSubSystem>, IInitable
{
    const float updateInterval = 3;

    /// <summary>The game's own host ends its routines on the way into the village.</summary>
    readonly RoutineHost waiting = new(typeof(NetworkSubSystem).FullName!);

    public bool UseNetwork { get; private set; }

    public void Init()
    {
        UseNetwork = APIManager.Instance.HasNetwork;
        Log.Info($"use network : {UseNetwork}");
        if (!UseNetwork)
            waiting.Start(WaitForNetwork());
    }

    public void Release() => waiting.StopAll();

    IEnumerator WaitForNetwork()
    {
        while (!UseNetwork)
        {
            yield return Wait.Seconds(updateInterval);
            if (APIManager.Instance.HasNetwork && !VersionManager.Instance.OfflineMode)
                yield return VersionManager.Instance.LoadRemoteVersionFile(isLoaded => UseNetwork = isLoaded);
        }
    }
}
