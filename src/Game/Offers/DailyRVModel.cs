/// <summary>A shelf that is paid for with films. It is empty yet.</summary>
public class DailyRVModel : Singleton<DailyRVModel>
{
    public void UpdateRVShopState() { }
    public bool IsRVShopOpen() => false;
}
