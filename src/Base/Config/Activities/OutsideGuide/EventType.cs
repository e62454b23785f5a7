namespace Quelmar.Config.OutsideGuide;

/// <summary>What a step can wait for.</summary>
public class EventType : TableBase
{
    public int id;
    public string type = "";
    public int paramType;

    public override int GetID() => id;
}
