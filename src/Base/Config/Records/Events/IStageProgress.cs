namespace ZorvanSDK.Storage;

/// <summary>How far the player is in an event of stages, as the save keeps it.</summary>
public interface IStageProgress
{
    int CurIndex { get; set; }
    int TotalScore { get; set; }

    /// <summary>The stages that were filled when the points were <see cref="CountedScore"/>.</summary>
    int FullStages { get; set; }

    /// <summary>Other points than the total are from an older program, which does not note the stages.</summary>
    int CountedScore { get; set; }
}
