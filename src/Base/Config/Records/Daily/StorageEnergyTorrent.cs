namespace ZorvanSDK.Storage;

/// <summary>The energy frenzy switch.</summary>
public partial class StorageEnergyTorrent : StorageBase
{
    bool isOpen; // Energy frenzy is on.
    bool isShowStart; // The frenzy introduction window has been shown.
    bool isOpened; // The player has switched frenzy on at least once.
}
