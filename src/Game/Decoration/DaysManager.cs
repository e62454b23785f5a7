namespace Decoration.DaysManager;

/// <summary>Counts the days of restoring, each a run of places.</summary>
public class DaysManager : Singleton<DaysManager>
{
    /// <summary>The day, from 0.</summary>
    public int DayNum => StorageManager.Instance.GetStorage<StorageDecoration>().Days.DayNum;
}
