namespace ZorvanSDK.Storage;

/// <summary>The common root record.</summary>
public partial class StorageCommon : StorageBase
{
    [Forced] ulong playerId; // The server's id of the player.
    [Forced] string deviceId = ""; // The device id that every request, the push channel and analytics carry.
    [Forced] string email = ""; // The player's contact e-mail.
    [Forced] string facebookId = ""; // Id of the linked Facebook account.
    string facebookName = ""; // Name of the linked Facebook account, set like FacebookId from facebook_name.
    string facebookEmail = ""; // E-mail of the linked Facebook account, set like FacebookId from facebook_email.
    string name = ""; // Player name for analytics.
    [Forced] uint revenueCount; // Number of completed purchases.
    [Forced] ulong revenueUSDCents; // Sum of the completed purchases' prices in US cents.
    [Forced] ulong lastRevenueTime; // Device time of the last completed purchase.
    ulong installedAt; // Install time.
    [Quiet] ulong updatedAt; // Device time of the last local save.
    [Forced] string adjustId = "";
    string adid = "";
    string idfa = "";
    string idfv = ""; // Not used; goes out with the login.
    string gaid = ""; // Not used; goes out with the login.
    int platform; // The platform code of the protocol's Platform enumeration.
    string locale = ""; // The player's current language locale.
    string origLocale = ""; // The locale first matched for the device.
    string country = ""; // Code of the player's country, from the first login.
    string region = ""; // Code of the player's region, from the first login.
    string timeZone = ""; // The player's time zone, from the first login.
    string resVersion = ""; // The resource root version of the remote version file, stored each time that file is loaded.
    string naviveVersion = ""; // The app's native version code as decimal text, written at every refresh of the common record.
    string deviceModel = "";
    string deviceType = "";
    string deviceMemory = ""; // The device's total memory as decimal text, stored at a refresh while empty.
    string inviteCode = ""; // Invite code from the attribution plug-in.
    readonly StorageDictionary<string, string> abtests = new(); // Not used.
    string firebaseInstanceId = ""; // Push token of the messaging service, stored whenever the crash-reporting start-up receives a token.
    string appleAccountId = ""; // Id of the linked Apple account.
    int adsPredictUserGroup; // The player's purchase type, a PlayerPurchaseType value.
    readonly StorageMarketing marketing = new(); // Where the player heard of the game.
    bool adsUserGroupMarketingOverride; // Set together with AdsPredictUserGroup by the marketing override.
    readonly StorageActiveData activeData = new(); // The days on which the player played.
    long adCountResetTime; // End of the current rewarded-ad counting day, in seconds since the epoch.
    int adCountStageState; // Bit set of the rewarded-ad stages reached in the current counting day.
    int adRewardWatchedCount; // Rewarded ads watched in the current counting day.
    readonly StorageDictionary<string, uint> remoteGroupIdDatas = new(); // The player's segmentation groups.
    readonly StorageDictionary<string, StorageConfigHub> configHub = new(); // Cached remote configurations by the guid of their module.
    int campaignTypeCode;
    readonly StorageDictionary<string, string> extensions = new(syncForce: true, syncForceRemote: true); // Free values.
    readonly StorageDictionary<string, string> given = new(syncForce: true); // What was in letters and coupons that the player has, by their notes in the extensions.
}
