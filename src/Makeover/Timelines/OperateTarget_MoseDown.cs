/// <summary>Goes when it is tapped, and starts a timeline.</summary>
public class OperateTarget_MoseDown : OperateTarget
{
    [Field] public int TimeLineId { get; set; }

    public override void ExcuteTask()
    {
        if (TimeLineId < 0)
            return;
        Object.ActiveSelf = false;
        ASMR.Model.Instance.ExcuteTimeLine(TimeLineId);
    }
}
