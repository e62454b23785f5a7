namespace ZorvanSDK.Storage;

/// <summary>Progress of one garage clean-up instance, in which the player hands in merge items to clear the cells of a board, board after board.</summary>
public partial class StorageGarageCleanup : StorageBase
{
    int level; // Position of the current board in Boards, from 0; past the last one when all are cleared.
    readonly StorageList<StorageGarageCleanupBoard> boards = new(); // One board per level row of the event's configuration, in level order.
    bool isShowStart; // The start view has been shown.
    bool isActivityEnd; // The end window has opened for this instance, or the attempt to open it failed.
    long endTime; // End of the instance, copied at each initialisation.
    int packBuyCount; // Clean-up packs bought.
}
