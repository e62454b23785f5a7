namespace ZorvanSDK.Storage;

/// <summary>The dolphin pack, the same offer for the dolphin order.</summary>
public partial class StorageDolphinPack : StorageBase, IGuestPack
{
    int popTimes; // As StorageSealPack.PopTimes.
    long lastPopUpTime; // As StorageSealPack.LastPopUpTime.
    bool isFinish; // As StorageSealPack.IsFinish.
    long finishTime; // As StorageSealPack.FinishTime.
}
