/// <summary>
/// Shows new players what to do, one step at a time. Features say where the player is (<see cref="Trigger"/>), what a step can
/// point at (<see cref="RegisterTarget"/>) and what he did (<see cref="FinishCurrent"/>); the rows of the table say which step
/// belongs where.
/// </summary>
public partial class GuideSubSystem : GlobalSystem<GuideSubSystem>
{
    /// <summary>The step with which the first visit to the village ends.</summary>
    public const int FirstVisit = 101;

    /// <summary>Finished since the program started, also by steps that the save does not keep.</summary>
    public Dictionary<int, int> CacheGuideFinished { get; } = [];

    /// <summary>The step that the player is at, or null. It may still wait for what it points at.</summary>
    public TableGuide? CurrentConfig { get; private set; }

    static GlobalConfigManager Rows => GlobalConfigManager.Instance;

    /// <summary>Starts the first step that is due here, in the place of any other.</summary>
    /// <param name="param">What the step's row must name; steps that name something never start without it.</param>
    /// <param name="triggerParam">Which of several targets of its kind the step points at.</param>
    /// <returns>Whether a step of this position is under way.</returns>
    public bool Trigger(GuideTriggerPosition position, string? param = null, string? triggerParam = null)
    {
        if (CurrentConfig is not { } current
            || current.triggerPosition != (int)position
            || !string.IsNullOrEmpty(param) && param != current.triggerParam)
            return Trigger(FindMatchConfig(position, param), triggerParam);
        if (IsAway(current))
            return false;
        if (isHideGuide)
            TriggerCurrent();
        return true;
    }

    /// <summary>Starts a step, due or not; false without one.</summary>
    public bool Trigger(TableGuide? config, string? triggerParam = null)
    {
        if (config == null)
            return false;
        CurrentConfig = config;
        (isLockGuide, targetKey) = (config.lockTime > 0, triggerParam);
        BeginToShow();
        SendEvent(config.tiggerBi);
        if (config.targetType == (int)GuideTargetType.EnterASMR)
            LeadOn();
        return true;
    }

    /// <summary>Shows the present step anew, as when its target has moved.</summary>
    public bool TriggerCurrent() => Trigger(CurrentConfig, targetKey);

    public bool isFinished(int guideId) =>
        DebugCmdExecute.isFBVersion || CacheGuideFinished.ContainsKey(guideId) || Saved.Home.Guide.GuideFinished.ContainsKey(guideId);

    /// <summary>Whether nothing is left to show at a position.</summary>
    public bool isFinished(GuideTriggerPosition position, string? param = null) => RowsOf(position, param).All(row => isFinished(row.id));

    /// <summary>What the player has to act on in the steps of a position that may come next.</summary>
    public IReadOnlyList<string> GetActionParams(GuideTriggerPosition position) =>
        [.. RowsOf(position, null).Where(row => !row.finishParam.IsEmptyString() && !isFinished(row.id) && IsAfter(row)).Select(row => row.finishParam)];

    /// <summary>The player did what the present step wants, or skips it.</summary>
    public void FinishCurrent(bool isSkip)
    {
        if (CurrentConfig is not { } current)
            return;
        FinishCurrent((GuideTargetType)current.targetType, null, isSkip);
        if (SceneFsm.mInstance.GetCurrSceneType() == StatusType.Game)
            MergeGuideLogic.Instance.CheckMergeGuide();
    }

    /// <summary>The player did something to a target: ends the step that waited for just that, and begins what follows it.</summary>
    public void FinishCurrent(GuideTargetType sourceTarget, string? finishParam = null, bool isSkip = false)
    {
        if (CurrentConfig is not { } current)
            return;
        if (isLockGuide)
        {
            TimeScheduler.Schedule(current.lockTime, () => isLockGuide &= CurrentConfig != current);
            return;
        }
        if (current.targetType != (int)sourceTarget
            || !finishParam.IsEmptyString() && !current.finishParam.IsEmptyString() && finishParam != current.finishParam)
            return;
        Drop();
        SendEvent(current.finishBi);
        SetFinished(current);
        if (isSkip)
            foreach (var row in current.skipGuides.SelectMany(id => Rows.GetGuides().Where(row => row.id == id)))
                Skip(row);
        // Whoever has nothing more to learn may go where he likes.
        if (isSkip || CurrentConfig == null)
            shown = null;
    }

    /// <summary>Counts the step that is due at a position as learned, without showing it.</summary>
    public void SaveStorage(GuideTriggerPosition trigger)
    {
        if (FindMatchConfig(trigger, null) is { } row)
            IterationSave(row);
    }

    /// <summary>Counts the present step as learned, whatever becomes of it.</summary>
    public void SaveCurrentStorage()
    {
        if (CurrentConfig != null)
            IterationSave(CurrentConfig);
    }

    /// <summary>The next player has everything still to learn.</summary>
    internal void Forget()
    {
        BeginVisit();
        CacheGuideFinished.Clear();
    }

    IEnumerable<TableGuide> RowsOf(GuideTriggerPosition position, string? param)
    {
        var rows = Rows.GetGuidesByPosition((int)position) ?? [];
        return param.IsEmptyString() ? rows : rows.Where(row => row.triggerParam == param);
    }

    TableGuide? FindMatchConfig(GuideTriggerPosition position, string? param) => RowsOf(position, param).FirstOrDefault(row =>
        row.triggerParam.IsEmptyString() == param.IsEmptyString()
            && !isFinished(row.id)
            && !IsAway(row)
            && IsAfter(row)
            && IsAfterRowAbove(row)
        && (row.targetType != (int)GuideTargetType.Asmr || Makeover.Utils.isOpen));

    bool IsAfter(TableGuide row) => row.preGuideId <= 0 || isFinished(row.preGuideId);

    /// <summary>The row above counts only from the third row on.</summary>
    bool IsAfterRowAbove(TableGuide row) =>
        !row.preFinish || Rows.GetGuides().ToList().IndexOf(row) - 1 is not (> 0 and var above) || isFinished(Rows.GetGuides()[above].id);

    /// <summary>A step without a picture of its own, which hands over to the one that fits.</summary>
    void LeadOn()
    {
        if (isFinished(FirstVisit))
            FinishCurrent(isSkip: false);
        else if (!Makeover.Utils.isOpen)
            Trigger(GuideTriggerPosition.StoryEnd, StorySubSystem.FirstStory);
    }

    void Skip(TableGuide row)
    {
        SendEvent(row.finishBi);
        SetFinished(row);
        if (CurrentConfig == row)
            CloseCurrent();
    }

    void SetFinished(TableGuide row)
    {
        CacheGuideFinished[row.id] = row.id;
        if (row.saveFlag)
            IterationSave(row);
        Trigger(GuideTriggerPosition.GuideEnd, $"{row.id}");
        if (row.nextGuideid > 0
            && FindRow(row.nextGuideid) is { } next
            && (!next.checkEmptyGrid || MergeManager.Instance.FindEmptyGrid(1) >= 0))
            Trigger(next);
    }

    /// <summary>Keeps a step in the save, with those that it stands for and theirs.</summary>
    static void IterationSave(TableGuide row)
    {
        if (!Saved.Home.Guide.GuideFinished.TryAdd(row.id, row.id))
            return;
        foreach (var other in row.saveGuideIds.Select(FindRow).OfType<TableGuide>())
            IterationSave(other);
    }

    static TableGuide? FindRow(int id) => Rows.GetGuides().FirstOrDefault(row => row.id == id);

    static void SendEvent(string name)
    {
        if (!name.IsEmptyString() && GameBIManager.TryParseGameEventType(name, out var type))
            GameBIManager.Instance.SendGameEvent(type);
    }
}
