namespace Prexel;

/// <summary>A text that the device shows when the time has passed, unless the game is there again.</summary>
public sealed record Reminder(TimeSpan After, string Title, string Text);

/// <summary>A device that reminds people of what they have left.</summary>
public interface IReminders
{
    /// <summary>Takes a reminder, in place of the one under the same number.</summary>
    void Schedule(int id, Reminder reminder);

    /// <summary>Forgets all reminders, and takes away those that are shown.</summary>
    void Clear();
}

/// <summary>Keeps the reminders and shows none: a computer whose program has ended has nobody who would.</summary>
public sealed class KeptReminders : IReminders
{
    readonly SortedDictionary<int, Reminder> scheduled = [];

    public IReadOnlyDictionary<int, Reminder> Scheduled => scheduled;

    public void Schedule(int id, Reminder reminder) => scheduled[id] = reminder;
    public void Clear() => scheduled.Clear();
}
