namespace ZorvanSDK.Storage;

/// <summary>The seal pack, a one-time store pack.</summary>
public partial class StorageSealPack : StorageBase, IGuestPack
{
    int popTimes; // Automatic showings of the pack's window.
    long lastPopUpTime; // Server milliseconds at which the player first closed the window without buying.
    bool isFinish; // The pack has been bought.
    long finishTime; // Server milliseconds at which the offer ends.
}
