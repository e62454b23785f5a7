namespace Quelmar.Config.TMatchShop;

/// <summary>A reminder of the mode. Nothing reads it yet.</summary>
[Table("configs/tmatchshop/pushnotification", Document = "Configs/TMatch/match_shop")]
public class PushNotification : TableBase
{
    public int id;
    public string text = "";
    public int type;
    public int function;
    public int[] registerDayLimit = [];
    public int weights;
}
