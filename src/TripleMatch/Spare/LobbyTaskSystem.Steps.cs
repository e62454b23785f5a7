namespace TMatch;

/// <summary>This part has steps that no visit takes yet. Like the others they say whether the next one has to wait.</summary>
public sealed partial class LobbyTaskSystem
{
    /// <summary>Lets the stars of the last won level fly.</summary>
    public bool CheckTMatchResultStar() => Execute(TMatchResultExecuteType.Star);

    public static bool CheckMakeoverResultLast() => true;
    public static bool CheckASMRResultLast() => true;
    public static bool CheckAfterAddResourcesGuide() => false;
    public static bool CheckAfterAddResourcesAndASMREnableGuide() => false;
    public static bool CheckRateLikeBind() => false;
    public static bool CheckFBLikeUs() => false;
    public static bool CheckSignInPopup() => false;
    public static bool CheckTeamGuidePopup() => false;
    public static bool CheckRemoveAdPopup() => false;
    public static bool CheckToSendBindReward() => false;
    public static bool CheckCoinCollect() => false;
    public static bool CheckDiamondCollect() => false;
    public static bool CheckStarChallenge() => false;
    public static bool CheckCollectGuild() => false;
    public static bool CheckPiggyBank() => false;
}
