namespace Quelmar.Config.OutsideGuide;

/// <summary>A lesson of the triple-match mode.</summary>
[Table("configs/tmatchguide/guidegroup", Document = "Configs/TMatch/match_guide")]
public class GuideGroup : TableBase
{
    [Unique, AtLeast(1)] public int id;
    public int type;
    public string guideKey = "";

    /// <summary>0: begins only from the level in <see cref="triggerValue1"/> on.</summary>
    public int triggerType;
    public string triggerValue1 = "";
    public int triggerValue2;

    public override int GetID() => id;
}
