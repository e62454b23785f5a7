namespace Quelmar.Config.OutsideGuide;

/// <summary>Lessons of the second game that belong together.</summary>
public class GuideGroup : TableBase
{
    public int id;
    public int type;
    public string guideKey = "";

    /// <summary>0 waits until the player has reached the level in <see cref="triggerValue1"/>.</summary>
    public int triggerType;
    public string triggerValue1 = "";
    public int triggerValue2;

    public override int GetID() => id;
}
