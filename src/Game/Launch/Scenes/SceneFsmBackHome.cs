/// <summary>Every later return to the village.</summary>
public class SceneFsmBackHome : IFsmState
{
    public StatusType Type => StatusType.BackHome;

    public void Enter(params object?[] objs) => UIHomeMainController.ShowUI();
}
