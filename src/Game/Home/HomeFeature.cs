/// <summary>The village's screen, and what floats over the village.</summary>
public sealed class HomeFeature : Feature
{
    public override IEnumerable<IFsmState> Places => [new SceneFsmHome(), new SceneFsmBackHome()];

    public override IEnumerable<string> Templates => [UIRoot.PathOf(UINameConst.UIMainHome)];

    public override IEnumerable<Action> Loads => [NodeBubbleManager.Instance.Init, NodeBubbleManager.Instance.UnLoadBubble, NewEventModel.Instance.GetUpdateInfo];

    /// <summary>The player restores something, or has not seen yet what came up on arrival.</summary>
    public override bool HasAttention => !BackHomeControl.isFristPopUI || MainDecorationController.mainController is not { Status: not DecoUIStatus.Decoration };

    public override void Forget()
    {
        AnimControlManager.Instance.Destory();
        NodeBubbleManager.Instance.UnLoadBubble();
        BackHomeControl.Forget();
    }
}
