namespace Gameplay;

/// <summary>Decides at start whether the game runs with the network, and again when the network comes back.</summary>
public class NetworkSubSystem : GlobalSystem<NetworkSubSystem>, IInitable
{
    const float updateInterval = 3;

    public bool UseNetwork { get; private set; }

    public void Init()
    {
        UseNetwork = APIManager.Instance.HasNetwork;
        Log.Info($"use network : {UseNetwork}");
        if (!UseNetwork)
            CoroutineManager.Instance.StartCoroutine(WaitForNetwork());
    }

    public void Release() { }

    IEnumerator WaitForNetwork()
    {
        while (!UseNetwork)
        {
            yield return Wait.Seconds(updateInterval);
            if (APIManager.Instance.HasNetwork)
                yield return VersionManager.Instance.LoadRemoteVersionFile(isLoaded => UseNetwork = isLoaded);
        }
    }
}
