/// <summary>This part knows the end of the written orders.</summary>
public partial class TaskModuleManager
{
    /// <summary>Whether the player has filled as many usual orders as there are written ones.</summary>
    public bool IsCompleteAllTask() => StorageTaskGroup.CompleteNormalNum >= Written.normalCount;
}
