namespace ZorvanSDK.Storage;

/// <summary>How far the player is in an event of stages, as the save keeps it.</summary>
public interface IStageProgress
{
    int CurIndex { get; set; }
    int TotalScore { get; set; }
}
