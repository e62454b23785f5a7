namespace ZorvanSDK.Storage;

/// <summary>The one-time Easter building pack of an Easter instance.</summary>
public partial class StorageEasterPack : StorageBase
{
    int popTimes; // Not used.
    long lastPopUpTime;
    bool isFinish; // The pack has been bought.
    long finishTime; // Not used.
}
