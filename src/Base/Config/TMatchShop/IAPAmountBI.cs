namespace Quelmar.Config.TMatchShop;

/// <summary>When a purchase is reported. Nothing reads it yet.</summary>
[Table("configs/tmatchshop/iapamountbi", Document = "Configs/TMatch/match_shop")]
public class IAPAmountBI : TableBase
{
    public int id;
    public int[] openType = [];
    public int[] openParam = [];
    public string BI = "";
    public int iap;
    public int isTotal;
    public int totalSendTimes;
}
