namespace ZorvanSDK.Storage;

/// <summary>Progress of one mermaid instance, in which the player earns a score, buys the nodes of a small map with the event's currency.</summary>
public partial class StorageMermaid : StorageBase
{
    int totalScore; // Score earned in the instance.
    int score; // Score towards the exchange rewards, raised together with TotalScore.
    int exchangeCount; // Map nodes bought.
    bool isShowStartView; // The start view has been shown.
    readonly StorageDictionary<int, bool> reward = new(); // Exchange rewards taken.
    readonly StorageDictionary<int, bool> exchangeReward = new(); // Stage chests opened.
    long endTime; // End of play, recomputed at each initialisation.
    bool isBuyEntendDay; // The extension has been bought.
    long buyExtendTime; // Server time of the extension purchase.
    bool isSendOverBi; // The analytics event for the instance's end was sent.
}
