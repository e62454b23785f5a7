namespace Prexel;

/// <summary>A text that the device shows when the time has passed, unless the game is there again.</summary>
/// <param name="Data">Comes back with the player if he taps the text.</param>
/// <param name="Repeats">Shows it again each time as much time has passed.</param>
/// <param name="Channel">The kind of texts that it belongs to.</param>
public sealed record Reminder(TimeSpan After, string Title, string Text, string Data = "", bool Repeats = false, string Channel = "default");

/// <summary>A device that reminds people of what they have left.</summary>
public interface IReminders
{
    /// <summary>The number and the reminder by which the player came back; null if he came by himself.</summary>
    (int Id, Reminder Reminder)? Opening { get; }

    /// <summary>Gets ready; false where no texts can be shown. Those that come while the game runs are handed to it.</summary>
    bool Start(Action<int, Reminder> arrived);

    /// <summary>Names a kind of texts, which the player can switch off in his system.</summary>
    void AddChannel(string id, string name, string description);

    /// <summary>Takes a reminder, in place of the one under the same number.</summary>
    void Schedule(int id, Reminder reminder);
    void Cancel(int id);
    void CancelAll();

    /// <summary>Takes away those that are shown.</summary>
    void ClearShown();
}

/// <summary>Keeps the reminders and shows none: a computer whose program has ended has nobody who would.</summary>
public sealed class KeptReminders : IReminders
{
    readonly SortedDictionary<int, Reminder> scheduled = [];

    public IReadOnlyDictionary<int, Reminder> Scheduled => scheduled;
    public (int Id, Reminder Reminder)? Opening => null;

    public bool Start(Action<int, Reminder> arrived) => true;
    public void AddChannel(string id, string name, string description) { }
    public void Schedule(int id, Reminder reminder) => scheduled[id] = reminder;
    public void Cancel(int id) => scheduled.Remove(id);
    public void CancelAll() => scheduled.Clear();
    public void ClearShown() { }
}
