namespace Activity.BattlePass.Model;

/// <summary>Where a score stands on the ladder: the levels that are reached, and how much of the next one is done.</summary>
/// <param name="All">The points between the two levels; 0 at the end of the ladder.</param>
public readonly record struct BattlePassStage(int Reached, int Done, int All)
{
    public bool IsEnd => All == 0;
}
