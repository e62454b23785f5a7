namespace Quelmar.Config.TMatchShop;

/// <summary>A named number of the mode. Nothing reads it yet.</summary>
[Table("configs/tmatchshop/globalnumber", Document = "Configs/TMatch/match_shop")]
public class GlobalNumber : TableBase
{
    public int id;
    public string key = "";
    public float value;
    public string desc = "";
    public string log = "";
}
