namespace OutsideGuide;

/// <summary>The lessons of this game, as its tables write them. Who begins one first names what its steps point at.</summary>
public sealed partial class DecoGuideManager : GuideBase<DecoGuideManager>
{
    /// <summary>A lesson that was begun so often counts as learned.</summary>
    const int EnoughTimes = 3;

    readonly Dictionary<int, List<GuideStepData>> uidata = [];

    static StorageDictionary<int, StorageDecoGuide> Records => Saved.DecorationGuide.GuideData;
    static OutsideGuideConfigManager Tables => OutsideGuideConfigManager.Instance;

    public void StartGuide(int id)
    {
        if (IsDue(id))
            StartNewGuide(id, [.. Tables.GuideStepList.Where(step => step.groupId == id)]);
    }

    /// <summary>Whether the lesson would begin now, and not be left out or counted as learned.</summary>
    public bool IsTaught(int id) => OpenGuide && IsDue(id) && Records.GetValueOrDefault(id) is not { GuideShowCount: >= EnoughTimes - 1 };

    /// <summary>Names what a step points at.</summary>
    /// <param name="isClear">Forgets what was named for it before.</param>
    public void RegisterUIGuide(int guideStepId, List<GuideStepData> data, bool isClear = false)
    {
        if (isClear || !uidata.TryGetValue(guideStepId, out var named))
            uidata[guideStepId] = named = [];
        named.AddRange(data);
    }

    public void UnRegisterUIGuide(int guideStepId) => uidata.Remove(guideStepId);
    public void UnRegisterUIGuide() => uidata.Clear();
    public IReadOnlyList<GuideStepData> FindUITarget(int guideStepId) => uidata.GetValueOrDefault(guideStepId) ?? [];

    /// <summary>Whether a lesson was learned.</summary>
    public bool GetGuideState(int guideGroupId) => Records.TryGetValue(guideGroupId, out var record) && record.IsFinish;

    /// <summary>Lets a lesson be taught again.</summary>
    public void ClearGameGuide(int id) => Records.Remove(id);

    public GuideGroup? GetGuideGroup(int id) => Tables.GuideGroupList.FirstOrDefault(group => group.id == id);
    public GuideStep? GetGuideStep(int id) => Tables.GuideStepList.FirstOrDefault(step => step.stepId == id);

    /// <summary>Ends the lesson, and forgets what its steps pointed at.</summary>
    public override void Reset()
    {
        foreach (var step in CurrentGuideSteps)
            uidata.Remove(step.stepId);
        base.Reset();
    }

    protected override GuideStepExcutor InitExecutor(GuideStep step) => new DecoGuideStepExecutor(Widgets, step);

    protected override bool AddGuideCount(int guideId)
    {
        if (++RecordOf(guideId).GuideShowCount < EnoughTimes)
            return true;
        SaveGuide(guideId);
        return false;
    }

    protected override void SaveGuide(int guideId) => RecordOf(guideId).IsFinish = true;

    bool IsDue(int id) => GetGuideGroup(id) is { } group && (group.triggerType != 0 || TMatch.ClientMgr.MainMaxLevel >= group.triggerValue1.ToInt());

    static StorageDecoGuide RecordOf(int id)
    {
        var record = Records.GetOrAdd(id);
        record.Id = id;
        return record;
    }
}
