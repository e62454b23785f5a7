namespace Quelmar.Config.TMatchShop;

/// <summary>A lesson of the mode. Nothing reads it yet: the ones that it gives are in another document.</summary>
[Table("configs/tmatchshop/guide", Document = "Configs/TMatch/match_shop")]
public class Guide : TableBase
{
    public int id;
    public string guideId = "";
    public string desc = "";
    public string textGuide = "";
    public string bi = "";
    public bool saveFlag;
    public string saveGroup = "";
    public int triggerPosition;
    public string triggerParam = "";
    public int triggerLimit;
    public int[] targetTypes = [];
    public string[] targetParams = [];
    public int actionTrigger;
    public string actionParam = "";
    public bool clickAnyWhereToFinish;
    public bool rectShape;
    public bool clearMask;
    public int arrowPos;
    public string npcName = "";
    public int npcPos;
}
