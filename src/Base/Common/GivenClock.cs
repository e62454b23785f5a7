/// <summary>
/// The clock by which times end that the player won or paid. Nobody can set it: while the program runs, it goes as time passes. How long
/// the program was off, the server's clock tells, or the device's where no server is known. If that was set meanwhile, nobody can tell it
/// from an absence. Then the shorter absence counts, and none that the clock takes back later.
/// </summary>
public sealed class GivenClock
{
    /// <summary>Stands for a missed time that nobody knows yet.</summary>
    const long Unknown = -1;

    static readonly PerRuntime<GivenClock[]> both = new(static () => [new(Saved.Home.GivenClock), new(Saved.Home.CardClock)]);

    readonly StorageGivenClock record;

    /// <summary>What the record said when the program began with it, and what had passed by then.</summary>
    (long Shown, long Wall, long Away, long Missed, long Passed) start;

    /// <summary>The longest absence before that which can still be believed.</summary>
    long longest;

    /// <summary>How far it is behind since absences have not counted.</summary>
    long missed;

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

    /// <summary>
    /// Goes on to now, and notes that in the save. A card is good until the 30th. On the 1st the program ends, on the 13th it starts, and
    /// the computer's clock says so: twelve days are gone. If it says last year instead, nobody knows how long the player was away, and
    /// nothing is gone. Once it says the 13th, those twelve days are noted as missed, so that no later absence seems to be longer by them.
    /// </summary>
    /// <returns>Unix milliseconds.</returns>
    long Advance()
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
        var isFirst = isNew || (IsServerKnown && !isSettled);
        if (isFirst)
            missed = start.Missed;
        var passed = Passed - start.Passed;
        var wall = Wall - passed;
        if (missed == Unknown && wall >= start.Shown)
            missed = wall - start.Shown;
        var absence = AbsenceAt(wall);
        if (isFirst)
            (longest, isSettled) = (Math.Max(0, absence), IsServerKnown);
        if (isFirst && absence < -start.Away)
            missed = Unknown;
        absence = Math.Clamp(absence, -start.Away, longest);
        shown = start.Shown + passed + absence;
        (record.Shown, record.Wall, record.Away, record.Missed, record.Offset) = (shown, Wall, start.Away + absence, missed, Offset);
        return shown;
    }

    /// <summary>Milliseconds until a given time ends; 0 when it is over.</summary>
    public long LeftUntil(long end)
    {
        // Both go on whenever one is asked, so that the one whose times nobody looks at also learns how long each absence was.
        (this == OfCard ? Instance : OfCard).Advance();
        return Math.Max(0, end - Advance());
    }

    /// <summary>When a time ends to which so many milliseconds are added. One that is over begins anew.</summary>
    public long Extend(long end, long more)
    {
        var now = Advance();
        // An absence that no longer counts, because the clock fell back since the program began, is missed, too. Only an earlier time may still pay for it.
        if (record.Shown > 0 && record.Missed != Unknown)
            record.Missed += Math.Max(0, start.Away + longest - record.Away - Math.Max(0, end - now));
        // What is given now does not depend on how long the player was away before. What that took from an earlier time can still come back.
        (record.Shown, record.Wall, record.Away, record.Offset) = (now, Wall, Math.Clamp(end - now + record.Away, 0, Math.Max(0, record.Away)), Offset);
        Begin(isSettled: true);
        return Math.Max(end, now) + more;
    }

    void Begin(bool isSettled)
    {
        start = (record.Shown, record.Wall, record.Away, record.Missed, Passed);
        (shown, longest, missed, this.isSettled) = (record.Shown, 0, record.Missed, isSettled);
    }

    /// <summary>The absence if the other clock is as wrong as it was before, or if it is right by now: the shorter one that is possible.</summary>
    long AbsenceAt(long wall)
    {
        var (same, right) = (wall - start.Wall, wall - start.Shown - missed);
        return same >= 0 && right >= 0 ? Math.Min(same, right) : Math.Max(same, right);
    }
}
