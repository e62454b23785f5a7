/// <summary>A reminder that the device shows while the game is closed.</summary>
[Table("configs/global/pushnotification")]
public class TablePushNotification : TableBase
{
    [Unique] public int id;
    public string type = "";
    [Needed, TextKey] public string text = "";
    public int timeInDay;

    /// <summary>Seconds from leaving the game to the reminder.</summary>
    [AtLeast(1)] public int timeInSecond;

    public override int GetID() => id;
}
