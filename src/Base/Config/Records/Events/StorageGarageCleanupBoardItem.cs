namespace ZorvanSDK.Storage;

/// <summary>One cell of a garage clean-up board.</summary>
public partial class StorageGarageCleanupBoardItem : StorageBase
{
    int id; // Id of the merge item that the cell asks for.
    int state; // 0 while open, 1 once the item has been handed in.
}
