namespace Quelmar.Config.TMatchShop;

/// <summary>The colours of a way into a level. Nothing reads them yet.</summary>
[Table("configs/tmatchshop/loadingtransition", Document = "Configs/TMatch/match_shop")]
public class LoadingTransition : TableBase
{
    public int id;
    public int type;
    public string outFrame = "";
    public string innerFrame = "";
    public string mainColor = "";
    public string bgColor = "";
    public string labelBgColor = "";
    public string textColor = "";
}
