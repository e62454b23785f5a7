namespace ZorvanSDK.Storage;

/// <summary>The piggy bank, an offer run as a server activity in which diamonds collect until the player buys the bank.</summary>
public partial class StoragePigBank : StorageBase
{
    readonly StorageDictionary<string, StoragePigBankId> pigBankIds = new(); // The bank rows of each instance.
    readonly StorageDictionary<string, int> indexs = new(); // Position of the current bank row in the instance's ids.
    readonly StorageDictionary<string, int> pigBankValue = new(); // Diamonds collected in the current bank.
    readonly StorageDictionary<string, bool> pigBankAutoPop = new(); // Whether the full bank has already opened by itself since the last purchase.
    readonly StorageDictionary<string, StoragePigBankId> buyPigBankIds = new(); // Not used.
}
