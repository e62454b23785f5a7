namespace ZorvanSDK;

/// <summary>The texts that the device shows while the game is away. Before <see cref="Init"/>, and where it can show none, nothing is scheduled.</summary>
public class MobileNotificationManager : Singleton<MobileNotificationManager>
{
    bool inited;
    (int Id, Reminder Reminder)? lastNotificationData;

    /// <summary>A text came while the game runs.</summary>
    public Listeners<(int Id, Reminder Reminder)> OnNotificationReceived { get; } = new();

    /// <summary>The player came back by a text.</summary>
    public Listeners<(int Id, Reminder Reminder)> OnNotificationResponded { get; } = new();

    static IReminders Device => OutsideServices.Instance.Reminders;

    /// <summary>Starts the device's part, once.</summary>
    /// <param name="clearFlag">Takes back all texts of the last run.</param>
    public void Init(bool clearFlag)
    {
        if (inited)
            return;
        var loop = Runtime.Current.MainLoop;
        inited = Device.Start((id, reminder) => loop.Post(() => OnNotificationReceived.Call((id, reminder))));
        if (inited)
        {
            Device.AddChannel("default", "Default", "Default channel");
            RefreshData();
        }
        if (clearFlag)
            Clear();
    }

    /// <summary>Looks whether a text brought the player here.</summary>
    public void RefreshData()
    {
        if (Device.Opening is not { } opening)
            return;
        lastNotificationData = opening;
        OnNotificationResponded.Call(opening);
    }

    /// <summary>The number of the last text that brought the player back; 0 for none.</summary>
    public int GetLastRespondedNotificationId() => lastNotificationData?.Id ?? 0;
    public string GetLastRespondedNotificationData() => lastNotificationData?.Reminder.Data ?? "";

    /// <summary>Schedules a text, in place of the one under the same number.</summary>
    public void SendNotification(int id, Reminder reminder)
    {
        if (inited)
            Device.Schedule(id, reminder);
    }

    public void CancelScheduledNotification(int id) => Device.Cancel(id);

    /// <summary>Takes back all that is shown or scheduled.</summary>
    public void Clear()
    {
        Device.CancelAll();
        Device.ClearShown();
    }
}
