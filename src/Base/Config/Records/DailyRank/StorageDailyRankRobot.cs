namespace ZorvanSDK.Storage;

/// <summary>One generated rival of a ranking instance.</summary>
public partial class StorageDailyRankRobot : StorageBase
{
    int curScore; // The rival's score.
    string robotName = ""; // Display name.
    int headIndex; // Not used.
}
