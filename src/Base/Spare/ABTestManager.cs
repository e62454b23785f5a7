namespace ZorvanSDK.Network.ABTest;

/// <summary>Reads the values of tests that the device keeps. Nobody writes any: the player's group is known to <see cref="ChangeableConfig"/>.</summary>
public class ABTestManager : Manager<ABTestManager>
{
    const string Prefix = "ABTEST_";

    public void Init() { }

    public string GetConfig(string? key) => string.IsNullOrEmpty(key) ? "" : Utils.ReadFromLocal(Prefix + key, "");
}
