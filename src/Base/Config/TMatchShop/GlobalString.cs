namespace Quelmar.Config.TMatchShop;

/// <summary>A named text of the mode. Nothing reads it yet.</summary>
[Table("configs/tmatchshop/globalstring", Document = "Configs/TMatch/match_shop")]
public class GlobalString : TableBase
{
    public int id;
    public string key = "";
    public string value = "";
    public string desc = "";
}
