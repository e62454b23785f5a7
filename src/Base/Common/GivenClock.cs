/// <summary>
/// The clock by which times end that the player won or paid. Nobody can set it: while the program runs, it goes as time passes. How long
/// the program was off, the server's clock tells, or the device's where no server is known. If that was set meanwhile, nobody can tell it
/// from an absence. Then the shorter absence counts, and none that the clock takes back later.
/// </summary>
public sealed class GivenClock
{
    static readonly PerRuntime<GivenClock[]> both = new(static () => [new(Saved.Home.GivenClock), new(Saved.Home.CardClock)]);

    readonly StorageGivenClock record;

    /// <summary>What the record said when the program began with it, and what had passed by then.</summary>
    (long Shown, long Wall, long Away, long Passed) start;

    /// <summary>The longest absence before that which can still be believed.</summary>
    long longest;

    /// <summary>Whether the server was asked about that absence, or something was given since.</summary>
    bool isSettled;

    /// <summary>What it last showed to this save.</summary>
    long shown;

    GivenClock(StorageGivenClock record) => this.record = record;

    /// <summary>That of endless energy, endless hearts and helpers.</summary>
    public static GivenClock Instance => both.Value[0];

    /// <summary>That of the village card: what else is given while a clock is wrong takes no days of it.</summary>
    public static GivenClock OfCard => both.Value[1];

    static bool IsServerKnown => APIManager.Instance.GetLastSyncServerTime() != 0;
    long Offset => IsServerKnown ? APIManager.Instance.GetServerTimeOffset() : record.Offset;

    /// <summary>The server's clock, as far as it is known.</summary>
    long Wall => Time.DeviceMilliseconds + Offset;

    static long Passed => (long)(Runtime.Current.Clocks.PassedSeconds * 1000);

    /// <summary>Unix milliseconds.</summary>
    long Now
    {
        get
        {
            if (record.Shown == 0)
            {
                if (!IsServerKnown)
                    return Wall;
                record.Shown = record.Wall = Wall;
            }
            var isNew = record.Shown != shown;
            if (isNew)
                Begin(isSettled: false);
            var passed = Passed - start.Passed;
            var absence = AbsenceAt(Wall - passed);
            if (isNew || (IsServerKnown && !isSettled))
                (longest, isSettled) = (Math.Max(0, absence), IsServerKnown);
            absence = Math.Clamp(absence, -start.Away, longest);
            shown = start.Shown + passed + absence;
            (record.Shown, record.Wall, record.Away, record.Offset) = (shown, Wall, start.Away + absence, Offset);
            return shown;
        }
    }

    /// <summary>Milliseconds until a given time ends; 0 when it is over.</summary>
    public long LeftUntil(long end)
    {
        // The other one goes on, too, where the player sees no time of it.
        _ = (this == OfCard ? Instance : OfCard).Now;
        return Math.Max(0, end - Now);
    }

    /// <summary>When a time ends to which so many milliseconds are added. One that is over begins anew.</summary>
    public long Extend(long end, long more)
    {
        var now = Now;
        // What is given now does not depend on how long the player was away before.
        (record.Shown, record.Wall, record.Away, record.Offset) = (now, Wall, 0, Offset);
        Begin(isSettled: true);
        return Math.Max(end, now) + more;
    }

    void Begin(bool isSettled)
    {
        start = (record.Shown, record.Wall, record.Away, Passed);
        (shown, longest, this.isSettled) = (record.Shown, 0, isSettled);
    }

    /// <summary>The absence if the other clock is as wrong as it was before, or if it is right by now: the shorter one that is possible.</summary>
    long AbsenceAt(long wall)
    {
        var (same, right) = (wall - start.Wall, wall - start.Shown);
        return same >= 0 && right >= 0 ? Math.Min(same, right) : Math.Max(same, right);
    }
}
