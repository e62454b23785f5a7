/// <summary>The village's screen, and what floats over the village.</summary>
public sealed class HomeFeature : Feature
{
    public override IEnumerable<IFsmState> Places => [new SceneFsmHome(), new SceneFsmBackHome()];

    public override IEnumerable<string> Templates => [UIRoot.PathOf(UINameConst.UIMainHome)];

    public override IEnumerable<Action> Loads => [NodeBubbleManager.Instance.Init, NodeBubbleManager.Instance.UnLoadBubble, NewEventModel.Instance.GetUpdateInfo];

    public override void Forget()
    {
        AnimControlManager.Instance.Destory();
        NodeBubbleManager.Instance.UnLoadBubble();
        BackHomeControl.Forget();
    }
}
