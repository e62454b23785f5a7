namespace Quelmar.Config.OutsideGuide;

/// <summary>A name for what may end a step. Nothing reads it yet.</summary>
[Table("configs/tmatchguide/eventtype", Document = "Configs/TMatch/match_guide")]
public class EventType : TableBase
{
    public int id;
    public string type = "";
    public int paramType;
}
