/// <summary>The offer of the day. None is made yet.</summary>
public class DailyPackModel : Singleton<DailyPackModel>
{
    public bool IsOpen() => false;

    /// <summary>Makes the offer of a new day.</summary>
    public void RefreshPack() { }

    /// <summary>Seconds until the next one.</summary>
    public long GetPackCoolTime() => 0;
}
