/// <summary>This part tells more of today's row than the cinema shows.</summary>
public partial class DailyRVModel
{
    public static bool HasGotInCurRVShopList(int elementIdx) => Record.CurRVShopGotRecord.Contains(elementIdx);
    public bool IsLastIndexInCurRVShopList(int elementIdx) => elementIdx >= GetCurRVShopList().Count - 1;

    /// <summary>Whether films of a place are not bound by the limits of others.</summary>
    public static bool IsNoConstrainRV(string placement) => placement == ADConstDefine.RV_TV_REWARD;

    /// <summary>The picture of the present that comes next; null when all are taken.</summary>
    public Sprite? GetCurRVShopListItemImg() => IsRVShopOpen() ? UserData.GetResourceIcon(GetCurRVShopList()[CurRvShopElementIdx].Icon) : null;
}
