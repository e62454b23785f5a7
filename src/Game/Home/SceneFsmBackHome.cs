/// <summary>Every later return to the village.</summary>
public class SceneFsmBackHome : IFsmState
{
    public StatusType Type => StatusType.BackHome;

    /// <summary>Takes nothing, or what the player comes for and the place or the looks that it is about.</summary>
    public void Enter(params object?[] objs)
    {
        UIHomeMainController.ShowUI();
        Runtime.Current.Input.TakesManyTouches = true;
        SceneFsm.mInstance.TellHome(isFirst: false);
        BackHomeControl.BackHomeLogic(objs is [DecoOperationType errand, ..] ? errand : DecoOperationType.None, objs.ElementAtOrDefault(1));
    }

    public void Update(float deltaTime) => DecoManager.Instance.Update();

    public void Exit() => Runtime.Current.Input.TakesManyTouches = false;
}
