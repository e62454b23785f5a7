namespace TMatch;

/// <summary>This part has a step that no visit takes yet. Like the others it says whether the next one has to wait.</summary>
public sealed partial class LobbyTaskSystem
{
    /// <summary>Lets the stars of the last won level fly.</summary>
    public bool CheckTMatchResultStar() => Execute(TMatchResultExecuteType.Star);
}
