namespace ZorvanSDK.Storage;

/// <summary>The score band of one rival position, copied from one row of the drBotscore table.</summary>
public partial class StorageDailyRankBotscore : StorageBase
{
    int le_Min_80; // Least percentage of the player's score that the rival aims at while the player is below 80 % of the rival's reference score.
    int le_Max_80; // The largest such percentage.
    int gr_Min_100; // Least percentage of the player's score that the rival aims at while the player is above the rival's reference score.
    int gr_Max_100; // The largest such percentage.
    int defaultMin; // Least growth in half an hour while the player has no score, in ten-thousandths of the reference score.
    int defaultMax; // The largest such growth.
}
