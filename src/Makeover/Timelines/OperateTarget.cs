/// <summary>Something in a timeline level that can be tapped.</summary>
public class OperateTarget : Component
{
    public virtual void ExcuteTask() { }
}
