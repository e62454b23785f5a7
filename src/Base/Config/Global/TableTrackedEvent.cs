/// <summary>An event that outside trackers may hear of.</summary>
[Table("configs/global/trackedevent")]
public class TableTrackedEvent : TableBase
{
    [Needed, Unique] public string name = "";

    /// <summary>By this the attribution service knows the event.</summary>
    [Needed, Unique] public string token = "";

    /// <summary>Whether the analytics service hears of it, too.</summary>
    public bool analytics;
}
