namespace ZorvanSDK.Storage;

/// <summary>The rate-us pop-up.</summary>
public partial class StorageRateUsData : StorageBase
{
    long lastPopiOSTime; // Not used.
    int popTimesiOS; // Not used.
    long lastPopUpTime; // Device milliseconds of the last rate-us pop-up.
}
