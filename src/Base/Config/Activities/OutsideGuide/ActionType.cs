namespace Quelmar.Config.OutsideGuide;

/// <summary>What a step can do.</summary>
public class ActionType : TableBase
{
    public int id;
    public string type = "";

    public override int GetID() => id;
}
