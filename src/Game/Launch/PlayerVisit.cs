/// <summary>
/// What comes up by itself while the player is somewhere: so many windows, one at a time, and none while he reads another one or has
/// a finger on the screen, maybe on the way elsewhere. What finds no room waits for his next visit. Who goes to and fro after an arrival
/// meets no more than it brings, but for what is owed to him.
/// </summary>
sealed class PlayerVisit(int room)
{
    const string Seen = "Seen ";

    /// <summary>So many windows are enough for so many milliseconds, wherever the player goes.</summary>
    const int Enough = 3, While = 600_000;

    /// <summary>They open everywhere, and tell nothing of what was seen.</summary>
    static readonly string[] everywhere = [UINameConst.UIPopupReward, UINameConst.UIStory];

    /// <summary>When the last windows came up.</summary>
    static readonly PerRuntime<Queue<long>> shown = new(static () => []);

    int room = room;
    bool hasToldOfEnd;

    static CoolingTimeManager Coolings => CoolingTimeManager.Instance;

    static bool WasEnough => shown.Value is { Count: Enough } last && Math.Abs(Time.DeviceMilliseconds - last.Peek()) < While;

    /// <summary>A window is open that waits for the player. Lessons make room by themselves.</summary>
    static bool IsReading => UIManager.Instance.GetTopWindow(static window => window is { IsPopUp: true } and not UIGuidePortraitController) != null;

    /// <summary>The player looks at a window, however it came up. That is enough for today.</summary>
    public static void NoteSeen(string window)
    {
        if (SceneFsm.mInstance is { IsHome: false } place && place.GetCurrSceneType() != StatusType.Game)
            return;
        if (everywhere.Contains(window))
            return;
        foreach (var turn in BackHomeControl.Turns.Where(turn => turn is { IsOwed: false, ComesOften: false } && turn.Windows.Contains(window)))
            foreach (var isNew in (ReadOnlySpan<bool>)[false, turn.IsNew()])
                Coolings.UpdateCoolTime(CoolingTimeManager.CDType.OtherDay, KeyOf(window, isNew), Time.DeviceMilliseconds);
    }

    /// <summary>The player has come from outside.</summary>
    public static PlayerVisit Arrive(int room)
    {
        shown.Value.Clear();
        return new(room);
    }

    /// <summary>Another window has come up, be it one that has no turn of its own.</summary>
    public void TakeRoom()
    {
        room--;
        shown.Value.Enqueue(Time.DeviceMilliseconds);
        if (shown.Value.Count > Enough)
            shown.Value.Dequeue();
    }

    /// <summary>Offers the windows of an occasion their turns, each after the windows of the one before have closed. A lesson or a talk ends it, and so does the player when he goes elsewhere.</summary>
    public IEnumerator Offer(Func<AutoPopUI, int?> occasion)
    {
        var (place, errand) = (SceneFsm.mInstance.GetCurrSceneType(), VillageErrand.Last);
        if (StoryMovieSubSystem.Instance.IsShowing)
            yield break;
        foreach (var turn in BackHomeControl.QueueOf(occasion))
        {
            while (IsReading || Runtime.Current.Input.IsDown)
                yield return Wait.FrameEnd;
            if (room < 1 || SceneFsm.mInstance.HasSetOut || SceneFsm.mInstance.GetCurrSceneType() != place || VillageErrand.Last != errand
                || GuideSubSystem.Instance.IsShowingGuide() || StorySubSystem.Instance.IsShowing)
                yield break;
            if (!IsDue(turn) || !(turn.IsOffer ? OfferPause.Show(turn.Windows[0], turn.Show) : turn.Show()))
                continue;
            TakeRoom();
            if (turn.IsSingle)
                room = 0;
            hasToldOfEnd |= turn.TellsOfEnd;
            // A window may lead elsewhere, which takes effect at the end of the frame in which it closes.
            bool wasOpen;
            do
            {
                wasOpen = turn.IsOpen;
                yield return Wait.FrameEnd;
            }
            while (wasOpen);
        }
    }

    bool IsDue(AutoPopUI turn) => !(turn.TellsOfEnd && hasToldOfEnd)
        && (turn.IsOwed || !WasEnough && (turn.ComesOften || !Array.Exists(turn.Windows, window => Coolings.IsCooling(CoolingTimeManager.CDType.OtherDay, KeyOf(window, turn.IsNew())))));

    /// <summary>Who has looked at an event before it began can still be invited on that day.</summary>
    static string KeyOf(string window, bool isNew) => Seen + window + (isNew ? " new" : "");
}
