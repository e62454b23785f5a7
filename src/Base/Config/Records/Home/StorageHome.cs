namespace ZorvanSDK.Storage;

/// <summary>The home root record.</summary>
public partial class StorageHome : StorageBase
{
    readonly StorageDictionary<string, StorageCurrency> currency = new(syncForce: true); // The wallet's currencies under the key "currency_" followed by the resource id in decimal.
    [Forced] int exp; // Experience towards the next level.
    [Forced] int level; // The player's level.
    [Forced] int totalDecoCoin; // Coins earned from completed orders.
    [Forced] int decoCoin; // Not used.
    int energy; // The merge energy.
    long lastAddEnergyTime; // Time from which the next automatic energy refill is counted.
    [Forced] long unlimitEnergyEndUTCTimeInSeconds; // End of the unlimited-energy period in seconds since the epoch.
    [Forced] float payMaxAmount; // Highest configured price of a store row bought so far.
    readonly StorageDictionary<int, int> bag = new(syncForce: true);
    [Forced] int starBoxCount; // Not used.
    bool buildReward_Apple; // Set when the back-home flow has granted the configured reward for a linked Apple account.
    bool isFirstLoading; // Set at the loading screen's first app-version check.
    [SavedAs("isFirstLogin")] bool hasBeenHome; // The player was home with this save.
    bool buildReward_FB; // As BuildReward_Apple, for a linked Facebook account.
    int decorateConsumeCoin; // Not used.
    bool rateUsFinish; // Set when the rate-us pop-up is closed by any of its three buttons.
    readonly StorageRateUsData rateUsData = new(); // State of the rate-us pop-up's prompts.
    bool likeUsFinish; // As RateUsFinish, for the like-us pop-up.
    bool privacy_agreed; // The player agreed to the privacy terms.
    [Forced] bool removeAd; // Not used.
    readonly StorageDictionary<int, int> unLockRoom = new(syncForce: true); // Not used.
    [Forced] int roomChapterId; // Not used.
    [Forced] int curRoomId; // No feature sets it.
    [Forced] int curZirerArRoomId; // Not used.
    readonly StorageAdData adData = new(); // Ad groups, play records and the daily rewarded-video shop.
    readonly StorageConsumeExtend consumeExtendData = new(); // Consume pacing records.
    long localFirstRunTimeStamp; // Time of the first run.
    bool musicClose; // Not used.
    bool soundClose; // Not used.
    readonly StorageShop shopData = new(); // Store state, including the no-ads purchase.
    readonly StorageCoolTime coolTimeData = new();
    readonly StorageGuide guide = new(); // Finished guide ids of the tutorial guide.
    readonly StorageDictionary<int, int> biEvents = new(syncForce: true); // One-time analytics events already sent.
    readonly StorageDictionary<int, StorageStoreItem> storeItems = new(syncForce: true); // Purchase records of store rows by shop row id.
    readonly StorageList<StorageStoreItem> storeDailyItems = new(syncForce: true); // Not used.
    readonly StorageFlashSale flashSale = new(); // The flash-sale shop.
    readonly StoragePigSale pigSale = new(); // The piggy-sale shop.
    readonly StorageDictionary<int, StorageRedPoint> redPoint = new(); // Red-dot states by red-dot type.
    int rvRewardId; // Reward id offered by the rewarded-video reward pop-up.
    int rvRewardLevel; // Not used.
    int rvRewardPopCount; // Not used.
    bool manualTouchRv; // Not used.
    bool isCompensate; // Not used.
    int lastLoginDay; // Not used.
    int consecutiveLoginDays; // Not used.
    int lastClaimDailyBonusDay; // Not used.
    bool shakeClose; // Not used.
    readonly StorageIceBreakPack iceBreakPackData = new(); // The first ice-breaker pack.
    readonly StorageIceBreakPack secondIceBreakPackData = new(); // The second ice-breaker pack.
    readonly StorageIceBreakPack threeDayIceBreakPackData = new(); // Not used.
    readonly StorageIceBreakPack sevenDayIceBreakPackData = new(); // Not used.
    readonly StorageMaterialPack materialPackData = new(); // Not used.
    readonly StorageBlendPack blendPackData = new(); // Not used.
    readonly StorageTaskAssistPack taskAssistPackData = new(); // The task-assist packs.
    readonly StorageBuyResource buyResource = new(); // Top-up offers for lacking resources.
    readonly StorageGiftBagLink giftBagLink = new(); // Gift chain progress.
    bool isBackGame; // The guide being shown asks the player to go back to the game.
    bool isCompleteAllGuide; // Set only by the debug menu's complete-guide command.
    bool isBackZAGame; // Not used.
    bool isCompleteAllZAGuide; // Not used.
    long sendBiIndex; // Running count of rewarded-video play requests.
    readonly StorageMasterCard masterCard = new(); // The monthly card.
    readonly StorageLuckBallRecord luckBall = new(); // The lucky balloon's counters.
    readonly StorageDictionary<string, string> abTestConfig = new(syncForce: true); // Set of one-time markers, each stored with the key as its value.
    readonly StoragePigBank pigBankData = new(); // The piggy bank.
    readonly StorageSuperLoginGift superLoginGift = new(); // Not used.
    readonly StorageList<StorageDailyCompleteTaskNum> dailyCompleteTaskNums = new(); // Orders completed per day since install, recorded at each completed order.
    readonly StorageDailyPack dailyPackDaa = new(); // Not used.
    readonly StorageDailyPack dailyBundleData = new(); // The daily pack with its price levels.
    readonly StorageDecoDialog dialogData = new(); // Finished dialogue stories and their skip steps.
    readonly StorageStoryMovie storyMovieData = new(); // Finished story movies and their skip steps.
    readonly StorageAvatar avatarData = new(); // The player's avatar and name.
    readonly StorageDailyBonus dailyBonus = new(); // The seven-day login bonus.
    readonly StorageDailyRankGroup dailyRankGroup = new(); // The level ranking against generated rivals.
    readonly StorageDictionary<string, StorageDogHope> dogHopes = new(); // Dog hope event records by activity storage key.
    readonly StorageDictionary<string, StorageCoinCompetition> coinCompetition = new(); // Not used.
    readonly StorageDictionary<string, StorageClimbTree> climbTree = new(); // Climb tree event records by activity storage key.
    readonly StorageDictionary<string, StorageCoinRush> coinRush = new(); // Coin rush event records by activity storage key.
    readonly StorageCustomTask customTask = new(); // The daily and weekly task centre.
    readonly StorageTaskStatistics taskStatistics = new(); // Counted player actions for the task centre.
    readonly StorageDictionary<string, StoragePayRebate> payRebate = new(); // Pay rebate records of server activities by activity storage key.
    readonly StorageDictionary<string, StorageGarageCleanup> garageCleanup = new(); // Garage clean-up event records by activity storage key.
    readonly StoragePayRebate payRebateLocal = new(); // The pay rebate that runs without a server activity.
    readonly StorageSealPack sealPack = new(); // The seal pack.
    readonly StorageDolphinPack dolphinPack = new(); // The dolphin pack.
    readonly StorageDictionary<string, StorageEaster> easter = new(); // Easter event records by activity storage key.
    readonly StorageDictionary<string, StorageEasterPack> easterPack = new(); // Easter building-pack records, keyed by the storage key of the running Easter event.
    readonly StorageMakeOver makeOver = new(); // The makeover mini game.
    readonly StorageDictionary<string, StorageEasterStorePack> easterStorePack = new(); // Easter gift-pack records by the gift activity's storage key.
    readonly StorageDictionary<string, StorageBattlePass> battlePass = new(); // Battle pass seasons by activity storage key.
    readonly StorageEnergyTorrent energyTorrent = new(); // The energy frenzy.
    readonly StorageDictionary<string, StorageMermaid> mermaid = new(); // Mermaid event records by activity storage key.
    readonly StorageEnergyPackage energyPackage = new(); // The energy package offer.
    [Forced] long unlimitEnergySeconds; // 0, which keeps older programs from cutting the time short.
    readonly StorageDictionary<string, StorageEvent> events = new(); // Records of events that have no kind of their own, by activity storage key.
    readonly StorageGivenClock givenClock = new(); // The clock by which times end that the player won or paid.
    readonly StorageGivenClock cardClock = new(); // The same for the village card.
    int oldPasses; // Bought passes of seasons that have left BattlePass.
}
