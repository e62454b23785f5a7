namespace ZorvanSDK.Storage;

/// <summary>The one-time Easter building pack of an Easter instance.</summary>
public partial class StorageEasterPack : StorageBase, IGuestPack
{
    int popTimes; // Not used.
    long lastPopUpTime; // Server milliseconds at which the player first closed the window without buying.
    bool isFinish; // The pack has been bought.
    long finishTime; // Not used.
}
