namespace Quelmar.ConfigHub.Ad;

/// <summary>Bounds that hold for all players.</summary>
[Table("configs/ads/global", Document = "Configs/UserGroup/ad")]
public class Global : TableBase
{
    public int Product_MinNum;
    public int Product_MaxNum;
}
