/// <summary>The second first offer, in several sizes. None is made yet.</summary>
public class IcebreakingPackSecondModel : Singleton<IcebreakingPackSecondModel>
{
    public bool IsOpen() => false;

    /// <summary>Seconds for which the one of this size lasts.</summary>
    public long GetPackCoolTime(int type) => 0;
}
