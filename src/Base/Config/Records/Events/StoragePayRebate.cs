namespace ZorvanSDK.Storage;

/// <summary>The state of a pay rebate offer.</summary>
public partial class StoragePayRebate : StorageBase
{
    bool isCliam; // The rebate reward has been claimed.
    bool isAutoPop; // Not used.
    bool isPurchase; // A purchase was made while the offer was open.
    ulong endTime; // End of the offer that runs without a server activity, in server milliseconds; 0 in all others.
}
