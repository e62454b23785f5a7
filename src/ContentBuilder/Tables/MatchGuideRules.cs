/*
 * Checks the lessons of the triple-match mode and the steps they consist of. Check first makes
 * sure that the lessons begun by code exist, then has the table set run one FaultsOf for each
 * lesson and one for each step. The rules look at a single row at a time and mostly compare the
 * lengths of lists that belong together.
 */
using Quelmar.Config.OutsideGuide;

namespace Willowmend.ContentBuilder.Tables;

/// <summary>What the lessons of the triple-match mode must hold beyond the rules of single fields.</summary>
sealed class MatchGuideRules(TableSet tables, JobOutput output)
{
    /// <summary>The lessons that the game's code begins.</summary>
    static readonly int[] groupsInCode = [.. Enumerable.Range(10113, 13)];

    /// <summary>The source of targets that the code names.</summary>
    const int Named = 6;

    /// <summary>What the darkness has room for.</summary>
    const int Holes = 4;

    public void Check()
    {
        foreach (var id in groupsInCode.Except(tables.ById<GuideGroup>().Keys))
            output.Error(tables["configs/tmatchguide/guidegroup"].File, 1, $"The game's code needs the lesson {id}.");
        tables.Check<GuideGroup>("configs/tmatchguide/guidegroup", output, FaultsOf);
        tables.Check<GuideStep>("configs/tmatchguide/guidestep", output, FaultsOf);
    }

    static IEnumerable<string> FaultsOf(GuideGroup group)
    {
        // The value is text and is compared as such, so an empty cell is reported as well.
        if (group.triggerType == 0 && group.triggerValue1 != "0")
            yield return "triggerValue1: The code chooses the level. Write 0, or the lesson never begins.";
    }

    static IEnumerable<string> FaultsOf(GuideStep step)
    {
        // Whole division cuts off the last two digits: 1011302 / 100 gives 10113, which must be
        // the groupId.
        if (step.stepId / 100 != step.groupId)
            yield return $"stepId: A step of the lesson {step.groupId} is called {step.groupId}01 and so on.";
        // A step without targets passes if targetParam is empty too.
        if (step.targetType.Any(type => type != Named) || step.targetParam.Length != step.targetType.Length)
            yield return $"targetType: Write {Named} for each target, and the step's own number in targetParam.";
        if (step.finishType is not (0 or 1) || step.finishType == 1 && step.targetType.Length == 0)
            yield return "finishType: Write 0 for a touch anywhere, or 1 for one on a target, which the step then needs.";
        // Two targets need at least two holes and two radii. Spare holes are allowed up to the
        // limit of four, and a step without a mask is not checked.
        if (step.hasMask
            && (step.holeType.Length < step.targetType.Length || step.radius.Length < step.targetType.Length || step.holeType.Length > Holes))
            yield return $"holeType: Each target needs a hole and its radius, and there are {Holes} at most.";
        // The position matters only if there is a dialogue, but characteroffset is checked either
        // way, and its faults also appear under the name dialogPos.
        if (step.dialogKey != "" && step.dialogPos.Length != 2 || step.characteroffset.Length is not (0 or 2))
            yield return "dialogPos: Write x and y, \"40;90\".";
        if (step.isDrag && step.targetType.Length != 2)
            yield return "isDrag: The finger needs two targets.";
    }
}
