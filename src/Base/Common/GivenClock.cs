/// <summary>
/// The clock by which times end that the player won or paid. Nobody can set it: while the program runs, it goes as time passes. How long
/// the program was off, the server's clock tells, or the device's where no server is known. If that was set meanwhile, nobody can tell it
/// from an absence. Then the shorter absence counts, and none that the clock takes back later.
/// </summary>
public sealed class GivenClock : Singleton<GivenClock>
{
    /// <summary>What the record said when the program began with it, and what had passed by then.</summary>
    (long Shown, long Wall, long Away, long Passed) start;

    /// <summary>The longest absence before that which can still be believed.</summary>
    long longest;

    /// <summary>Whether the server was asked about that absence, or something was given since.</summary>
    bool isSettled;

    /// <summary>What it last showed to this save.</summary>
    long shown;

    static StorageGivenClock Record => Saved.Home.GivenClock;
    static bool IsServerKnown => APIManager.Instance.GetLastSyncServerTime() != 0;
    static long Offset => IsServerKnown ? APIManager.Instance.GetServerTimeOffset() : Record.Offset;

    /// <summary>The server's clock, as far as it is known.</summary>
    static long Wall => Time.DeviceMilliseconds + Offset;

    static long Passed => (long)(Runtime.Current.Clocks.PassedSeconds * 1000);

    /// <summary>Unix milliseconds.</summary>
    long Now
    {
        get
        {
            if (Record.Shown == 0)
            {
                if (!IsServerKnown)
                    return Wall;
                Record.Shown = Record.Wall = Wall;
            }
            var isNew = Record.Shown != shown;
            if (isNew)
                Begin(isSettled: false);
            var passed = Passed - start.Passed;
            var absence = AbsenceAt(Wall - passed);
            if (isNew || (IsServerKnown && !isSettled))
                (longest, isSettled) = (Math.Max(0, absence), IsServerKnown);
            absence = Math.Clamp(absence, -start.Away, longest);
            shown = start.Shown + passed + absence;
            (Record.Shown, Record.Wall, Record.Away, Record.Offset) = (shown, Wall, start.Away + absence, Offset);
            return shown;
        }
    }

    /// <summary>Milliseconds until a given time ends; 0 when it is over.</summary>
    public long LeftUntil(long end) => Math.Max(0, end - Now);

    /// <summary>When a time ends to which so many milliseconds are added. One that is over begins anew.</summary>
    public long Extend(long end, long more)
    {
        var now = Now;
        // What is given now does not depend on how long the player was away before.
        (Record.Shown, Record.Wall, Record.Away, Record.Offset) = (now, Wall, 0, Offset);
        Begin(isSettled: true);
        return Math.Max(end, now) + more;
    }

    void Begin(bool isSettled)
    {
        start = (Record.Shown, Record.Wall, Record.Away, Passed);
        (shown, longest, this.isSettled) = (Record.Shown, 0, isSettled);
    }

    /// <summary>The absence if the other clock is as wrong as it was before, or if it is right by now: the shorter one that is possible.</summary>
    long AbsenceAt(long wall)
    {
        var (same, right) = (wall - start.Wall, wall - start.Shown);
        return same >= 0 && right >= 0 ? Math.Min(same, right) : Math.Max(same, right);
    }
}
