/*
 * Checks the tables of levels, gestures, actions and timelines for faults that would leave a level
 * unplayable. Check runs the rules row by row through the table set, which calls the fitting
 * FaultsOf, and then looks for the sound files. The fields above it are indexes built once from
 * the tables, so that rules can follow ids from one table into another. The rules yield plain
 * texts, and the output receives them.
 */
namespace Willowmend.ContentBuilder.Tables;

/// <summary>What the levels of the tidying game must hold beyond the rules of single fields: whoever plays them never gets stuck.</summary>
sealed class MakeoverRules(TableSet tables, JobOutput output)
{
    /// <summary>The list of levels has room for so many.</summary>
    const int MostRewards = 2;

    /// <summary>Actions of timelines: those that play a sound or a part of a clip never tell that they have ended.</summary>
    static readonly int[] actions = [1, 4, 5, 7, 10, 11, 12, 13, 14, 15], silent = [10, 14];

    readonly Dictionary<int, TableAsmrGroup> groups = tables.ById<TableAsmrGroup>();
    readonly Dictionary<int, TableAction> actionsById = tables.ById<TableAction>();
    /// <summary>
    /// Many steps can share a levelId, hence a lookup. Asking it for a level without steps gives
    /// false and does not throw.
    /// </summary>
    readonly ILookup<int, global::TableStep> steps = tables.RowsOf(typeof(global::TableStep)).Select(row => (global::TableStep)row.Data).ToLookup(step => step.levelId);

    public void Check()
    {
        tables.Check<TableMoLevel>("configs/makeover/molevel", output, FaultsOf);
        tables.Check<TableAsmrStepNew>("configs/makeover/asmrstepnew", output, FaultsOf);
        // Ensures that the type of an action is one of the listed numbers, whether or not a
        // timeline uses the action.
        tables.Check<TableAction>("configs/makeover/action", output, action => actions.Contains(action.type) ? [] : [$"type: There is no action {action.type}."]);
        tables.Check<TableCustomerTimeLine>("configs/makeover/customertimeline", output, FaultsOf);
        CheckSounds();
    }

    IEnumerable<string> FaultsOf(TableMoLevel level)
    {
        if (level.rewardID.Length > MostRewards)
            yield return $"rewardID: The list shows {MostRewards} rewards at most.";
        // From here the rules part: a level without newLevel needs rows in step.csv and a size
        // above 0, while one with newLevel needs groups and camera values.
        if (!level.newLevel && !steps.Contains(level.stepLevelId))
            yield return $"stepLevelId: No row of step.csv has the levelId {level.stepLevelId}.";
        if (!level.newLevel && level.adaptScasle <= 0)
            yield return "adaptScasle: Without a size nothing is seen.";
        // Everything below holds for newLevel alone. A rule for both kinds has to stand above this
        // line.
        if (!level.newLevel)
            yield break;
        if (level.groupIds.Length == 0)
            yield return "groupIds: The cell must not be empty.";
        // The reverse of the rule above: for a new level, rows in step.csv under its stepLevelId
        // are a fault.
        if (steps.Contains(level.stepLevelId))
            yield return $"stepLevelId: The steps of {level.stepLevelId} in step.csv belong to a level of timelines.";
        foreach (var (name, pair) in ((string, float[])[])[("cameraSize_Enter", level.cameraSize_Enter), ("cameraSize_Finish", level.cameraSize_Finish), ("cameraInitPos", level.cameraInitPos)])
            if (pair.Length != 2)
                yield return $"{name}: Write two numbers, \"0;1.5\".";
    }

    static IEnumerable<string> FaultsOf(TableAsmrStepNew step)
    {
        if (step.actionType > 5)
            yield return $"actionType: There is no gesture {step.actionType}.";
        // Concerns the gestures 3, 4 and 5. Gesture 2 needs a tool instead, which the next rule
        // checks.
        if (step.actionType > 2 && step.requireValue <= 0)
            yield return "requireValue: This gesture needs a way or a time.";
        if (step.actionType == 2 && step.toolPath == "")
            yield return "toolPath: There is nothing to drag.";
        // One sound needs no delay. As soon as there are two, soundDelay must have at least two
        // entries.
        if (step.actionType > 2 && step.sound.Length > 1 && step.soundDelay.Length < 2)
            yield return "soundDelay: The second sound needs the part after which it comes.";
        if (step.cameraPos.Length is not (0 or 2))
            yield return "cameraPos: Write two numbers, \"0;1.5\".";
        // An empty cell and "none" both stand for no event. Any other text must be a name that the
        // analytics can parse.
        if (step.tiggerBi is not ("" or "none") && !GameBIManager.TryParseGameEventType(step.tiggerBi, out _))
            yield return $"tiggerBi: The analytics know no event \"{step.tiggerBi}\".";
    }

    /// <summary>A timeline that never ends leaves the player tapping in vain.</summary>
    IEnumerable<string> FaultsOf(TableCustomerTimeLine line)
    {
        // One action that reports its end is enough here. An empty list of actions has none and is
        // reported.
        if (!line.excuteActionId.Any(Reports))
            yield return "excuteActionId: None of these actions tells that it has ended, so the timeline never ends.";
        // The two lists run side by side, and entries beyond the shorter one are not compared.
        // With the flags 1 and 0 for the actions 7 and 8, 7 must report its end and 8 need not.
        for (var i = 0; i < Math.Min(line.NeedWatingActionFinished.Length, line.excuteActionId.Length); i++)
            if (line.NeedWatingActionFinished[i] == 1 && !Reports(line.excuteActionId[i]))
                yield return $"NeedWatingActionFinished: The action {line.excuteActionId[i]} never tells that it has ended.";
    }

    /// <summary>
    /// True if the action exists, has finishedTrigger 1 and is not of a silent type. An unknown id
    /// counts as one that does not report.
    /// </summary>
    bool Reports(int action) => actionsById.GetValueOrDefault(action) is { finishedTrigger: 1 } row && !silent.Contains(row.type);

    /// <summary>The sounds of a level lie in its own folder.</summary>
    void CheckSounds()
    {
        // ToDictionary throws on a repeated id, so the first row of each id is kept.
        var steps = tables.RowsOf(typeof(TableAsmrStepNew)).DistinctBy(row => row.Data.GetID()).ToDictionary(row => row.Data.GetID());
        // Goes from level to groups to steps to sounds and passes over ids that lead nowhere. The
        // folder comes from the level, so a step shared by the levels 3 and 7 needs its sounds in
        // both Level3 and Level7; the error points at the step's row.
        foreach (var level in tables.RowsOf(typeof(TableMoLevel)).Select(row => (TableMoLevel)row.Data))
            foreach (var id in level.groupIds.SelectMany(group => groups.GetValueOrDefault(group)?.stepIds ?? []))
                if (steps.TryGetValue(id, out var step))
                    foreach (var sound in ((TableAsmrStepNew)step.Data).sound)
                        output.Check("sound", $"Makeover/Levels/Level{level.levelId}/Audio/{sound}", step.File, step.Line);
    }
}
