namespace Quelmar.Config.TMatchShop;

/// <summary>A portrait to choose. Nothing reads it yet.</summary>
[Table("configs/tmatchshop/playerhead", Document = "Configs/TMatch/match_shop")]
public class PlayerHead : TableBase
{
    public int id;
    public string Icon = "";
    public int status;
    public string info = "";
}
