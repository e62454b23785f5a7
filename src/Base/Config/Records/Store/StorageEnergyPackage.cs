namespace ZorvanSDK.Storage;

/// <summary>The energy package, a paid energy offer shown in rounds to players who have paid before.</summary>
public partial class StorageEnergyPackage : StorageBase
{
    int popTimes; // Rounds started on the day of LastInCdTime.
    int onPackPopTimes; // Showings in the current round.
    long lastInCdTime; // Server milliseconds at which the current round started.
    bool isPurchase; // The package was bought in the current series.
}
