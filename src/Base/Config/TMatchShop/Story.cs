namespace Quelmar.Config.TMatchShop;

/// <summary>A line of a dialogue in the mode. Nothing reads it yet.</summary>
[Table("configs/tmatchshop/story", Document = "Configs/TMatch/match_shop")]
public class Story : TableBase
{
    public int id;
    public int next_id;
    public string desc = "";
    public int story_type;
    public int triggerPosition;
    public string triggerParam = "";
    public string bi = "";
    public string bi_skip = "";
    public int role_id;
    public string role_param = "";
    public int position;
    public bool skip;
    public string bgImage = "";
    public string en = "";
}
