/// <summary>What an event in stages tells to those who show it.</summary>
public interface IStageEvent
{
    /// <summary>The stage that the player fills, from 0.</summary>
    int CurIndex { get; }

    /// <summary>The points of the whole event.</summary>
    int TotalScore { get; }

    bool IsMax();

    /// <summary>A stage; null for none.</summary>
    EventStage? GetIndexData(int index);
}
