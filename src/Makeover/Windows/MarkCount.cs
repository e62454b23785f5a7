static class MarkCount
{
    /// <summary>How many steps or groups of steps the player is shown for a level.</summary>
    internal static int CountOfMarks(this TableMoLevel level) =>
        level.newLevel ? level.groupIds.Length : MakeoverConfigManager.Instance.GetStepsByLevelId(level.stepLevelId).Count;
}
