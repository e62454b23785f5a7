namespace ZorvanSDK.Storage;

/// <summary>The score band of one rival position, copied from one row of the drBotscore table.</summary>
public partial class StorageDailyRankBotscore : StorageBase
{
    int le_Min_80;
    int le_Max_80; // Upper bound of that percentage.
    int gr_Min_100;
    int gr_Max_100; // Upper bound of that percentage.
    int defaultMin;
    int defaultMax; // Upper bound of that growth.
}
