/// <summary>The fair on the table over the board. Its dot counts done tasks and rewards to take.</summary>
public class MergeBattlePass : MergeEventTile
{
    const int FromBoard = 2;

    static BattlePassModel Model => BattlePassModel.Instance;

    protected override string LeftTime => Model.GetActivityLeftTimeString();
    protected override bool TellsHowFar => false;

    public override void InitUI()
    {
        var news = Model.GetNewsCount();
        Part("RedPoint").ActiveSelf = news > 0;
        Part<Label>("RedPoint/Label").Text = $"{news}";
    }

    protected override void Open() => UIManager.Instance.OpenHomeWindow(UINameConst.UIBattlePassMain, FromBoard);

    protected override void RefreshCountDown()
    {
        base.RefreshCountDown();
        InitUI();
    }
}
