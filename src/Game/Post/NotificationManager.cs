/// <summary>Has the device remind the player of the village while he is away.</summary>
public class NotificationManager : Manager<NotificationManager>
{
    /// <summary>How many rows of the table count, each under its number.</summary>
    const int UsualReminders = 4;

    /// <summary>What is ready again shares one number: the last of them counts.</summary>
    const int ReadyAgain = 5;

    /// <summary>The lines of the ice and of the waves.</summary>
    const int SealLine = 21101, DolphinLine = 23101;

    static MobileNotificationManager Device => MobileNotificationManager.Instance;

    /// <summary>Hands all reminders to the device, in place of earlier ones.</summary>
    public void RegistLocalNotifications()
    {
        var rows = GlobalConfigManager.Instance.GetNotificationConfigs();
        if (rows.Count < UsualReminders)
            return;
        Device.Clear();
        for (var i = 0; i < UsualReminders; i++)
            Remind(i + 1, rows[i].timeInSecond, rows[i].text);
        RemindWhenReady(EnergyModel.Instance.MilisecondsBeforeEnergyFull() / 1000, "UI_push_hp_max");
        if (!MergeManager.Instance.HasBoard)
            return;
        RemindWhenReady(MergeManager.Instance.GetProductCdByLine(SealLine), "Notification_text_5");
        RemindWhenReady(MergeManager.Instance.GetProductCdByLine(DolphinLine), "Notification_text_6");
    }

    public void ClearNotifications() => Device.Clear();

    protected override void InitImmediately()
    {
        Device.OnNotificationReceived.Add(one => Log.Info($"The text {one.Id} came while the game runs."));
        Device.OnNotificationResponded.Add(one => Log.Info($"The text {one.Id} brought the player back."));
        Device.Init(clearFlag: true);
    }

    protected override void Paused(bool paused)
    {
        if (paused)
            RegistLocalNotifications();
        else
            ClearNotifications();
    }

    protected override void Focused(bool focused)
    {
        if (focused)
            ClearNotifications();
    }

    protected override void Quitting() => RegistLocalNotifications();

    /// <summary>What is ready already needs no reminder.</summary>
    static void RemindWhenReady(long seconds, string text)
    {
        if (seconds > 0)
            Remind(ReadyAgain, seconds, text);
    }

    static void Remind(int id, long seconds, string text) => Device.SendNotification(id,
        new(TimeSpan.FromSeconds(seconds), LocalizationManager.Instance.GetLocalizedString("NAME"), LocalizationManager.Instance.GetLocalizedString(text)));
}
