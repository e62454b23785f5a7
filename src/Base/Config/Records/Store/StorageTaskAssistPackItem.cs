namespace ZorvanSDK.Storage;

/// <summary>One task-assist pack on offer.</summary>
public partial class StorageTaskAssistPackItem : StorageBase
{
    int packId; // Id of the task-assist pack row.
    long endTime; // Device milliseconds at which the offer ends.
    int leftBuyCount; // Purchases left.
}
