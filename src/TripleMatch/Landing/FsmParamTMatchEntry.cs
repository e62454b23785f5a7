namespace TMatch;

/// <summary>From where the player comes to the landing, and how the last level went.</summary>
public sealed class FsmParamTMatchEntry(StatusType fromStateType) : FsmParam
{
    public StatusType FromStateType => fromStateType;
    public TMatchLevelData? lastMatchLevelData;
}
