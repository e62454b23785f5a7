namespace ZorvanSDK.Storage;

/// <summary>The boosters the player has chosen to use at the start of the next triple-match level.</summary>
public partial class StorageLevelBoost : StorageBase
{
    [Forced] bool useLighting; // Use the lightning booster.
    [Forced] bool useClock;
}
