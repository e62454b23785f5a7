namespace ZorvanSDK.Storage;

/// <summary>The golden-hatter feature.</summary>
public partial class StorageGlodenHatter : StorageBase
{
    [Forced] int winningStreakCnt; // Consecutive won levels, counted from the level at which the feature unlocks.
    bool glodenHatterGuid; // True once the golden-hatter help view has been shown.
}
