namespace ZorvanSDK.Storage;

/// <summary>The monthly card, a 7-day or 30-day card that pays daily rewards and grants perks.</summary>
public partial class StorageMasterCard : StorageBase
{
    int masterCardId;
    long endTime; // Server milliseconds at which the card runs out.
    int addBagNum; // Extra bag slots.
    int leftRewardCount; // Daily rewards still owed.
    long getRewardTime; // Server milliseconds of the last daily collection, or of the purchase.
    int leftPayDoubleCount; // Diamond-pack purchases that still pay extra diamonds.
    bool isRecharge7; // The last card bought was the 7-day card.
    bool isRecharge30; // The last card bought was the 30-day card.
    bool isPopupRenewal; // The renewal offer has been dismissed.
    long seconds; // 0, which keeps older programs from cutting the time short.
}
