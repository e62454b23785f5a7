namespace ZorvanSDK.Storage;

/// <summary>The triple-match mode's progress.</summary>
public partial class StorageTMatch : StorageBase
{
    [Forced] int mainLevel; // The current main level.
    [Forced] int mainLevelFailCnt; // Attempts at the current main level that did not win.
    readonly StorageLevelBoost levelBoost = new(); // Pre-level boosters chosen by the player.
    readonly StorageGlodenHatter glodenHatter = new(); // The winning streak.
    readonly StorageLevelChest levelChest = new(); // The level chest's progress.
    readonly StorageDictionary<int, long> unlimitItemEndUTCTimeInSecondsDict = new(syncForce: true); // End of each unlimited-use period, in seconds since the epoch, keyed by the unlimited item type.
    readonly StorageTMShop shop = new(); // The mode's shop purchases.
    readonly StorageStarChest starChest = new(); // The star chest's progress.
    readonly StorageWeeklyChallenge weeklyChallenge = new(); // The weekly collect challenge.
    readonly StorageDecoGuide decoGuide = new(); // Not used.
    readonly StorageDecorationGuide decorationGuide = new(); // Not used.
    bool isUnlock; // Set the first time the mode's unlock test finds the mode open.
    readonly StorageDictionary<int, long> unlimitItemSeconds = new(syncForce: true); // 0, which keeps older programs from cutting the times short.
    string wonLevel = ""; // The last won level, as text.
    readonly StorageList<int> landed = new(); // What the landing has done with it, by TMatchResultExecuteType.
}
