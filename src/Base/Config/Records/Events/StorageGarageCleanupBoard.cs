namespace ZorvanSDK.Storage;

/// <summary>One board of a garage clean-up instance.</summary>
public partial class StorageGarageCleanupBoard : StorageBase
{
    readonly StorageList<StorageGarageCleanupBoardItem> items = new(); // The board's cells, one per board row of the level's configuration, in configuration order.
    bool isReveal; // The board's cells are revealed.
    bool isStart; // The board is unlocked and its cells can be handed in.
}
