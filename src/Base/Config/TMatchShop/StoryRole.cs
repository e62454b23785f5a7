namespace Quelmar.Config.TMatchShop;

/// <summary>Somebody who speaks in the mode. Nothing reads it yet.</summary>
[Table("configs/tmatchshop/storyrole", Document = "Configs/TMatch/match_shop")]
public class StoryRole : TableBase
{
    public int id;
    public string role_name = "";
    public string des = "";
    public string spine_file_name = "";
    public string pic_file_name_prefix = "";
}
