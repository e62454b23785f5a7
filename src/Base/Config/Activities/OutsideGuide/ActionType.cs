namespace Quelmar.Config.OutsideGuide;

/// <summary>A name for what a step may do. Nothing reads it yet.</summary>
[Table("configs/tmatchguide/actiontype", Document = "Configs/TMatch/match_guide")]
public class ActionType : TableBase
{
    public int id;
    public string type = "";
}
