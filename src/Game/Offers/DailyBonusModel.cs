/// <summary>The present of each day. There is none yet.</summary>
public class DailyBonusModel : Singleton<DailyBonusModel>
{
    public bool IsOpen() => false;
    public bool CheckIsHaveCanClaim() => false;
    public int CheckConsecutiveLoginDays() => 0;
}
