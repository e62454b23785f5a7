namespace Quelmar.Config.TMatchShop;

/// <summary>A land of the mode. Nothing reads it yet.</summary>
[Table("configs/tmatchshop/decoworld", Document = "Configs/TMatch/match_shop")]
public class DecoWorld : TableBase
{
    public int id;
    public string name = "";
    public int node;
    public int finishStar;
    public string finishIcon = "";
    public string finishTip = "";
}
