namespace TMatch;

/// <summary>Begins a run of a level and settles it once.</summary>
public interface TMatchLevelController
{
    TMatchLevelData LevelData { get; }
    TMatchLevelStateData LevelStateData { get; }
    void Build(FsmParamTMatch enterParam);
    void OnWin();

    /// <param name="failReason">1 for no more time, 2 for no more room.</param>
    void OnFail(uint failReason);

    /// <summary>The level cannot go on, through no fault of the player, who gets back what it cost.</summary>
    void Abandon();
}
