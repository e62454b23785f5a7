using ZorvanSDK;
using ZorvanSDK.Network.API;

namespace Gameplay;

/// <summary>Decides at start whether the game runs with the network.</summary>
public class NetworkSubSystem : GlobalSystem<NetworkSubSystem>, IInitable
{
    public bool UseNetwork { get; private set; }

    public void Init()
    {
        UseNetwork = APIManager.Instance.HasNetwork;
        DebugUtil.Log("use network : {0}", UseNetwork);
    }

    public void Release() { }
}
