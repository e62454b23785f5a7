/// <summary>The village's button to the monkey in the tree. Its dot counts what the player has not taken yet.</summary>
public class Aux_ClimbTree : Aux_ItemBase
{
    static ClimbTreeModel Model => ClimbTreeModel.Instance;

    public override bool IsOpen => Model.IsOpened();

    protected override string Label => Model.GetActivityLeftTimeString();
    protected override int News => Model.GetCurrentUnCollectRewards().Count;
    protected override bool CountsNews => true;
    protected override bool LooksWhileHidden => true;

    protected override void Created()
    {
        base.Created();
        GuideSubSystem.Instance.RegisterTarget(GuideTargetType.ClimbTreeStart, Object);
    }

    protected override void OnButtonClick()
    {
        GuideSubSystem.Instance.FinishCurrent(GuideTargetType.ClimbTreeStart);
        Open(UINameConst.UIClimbTreeMain);
    }
}
