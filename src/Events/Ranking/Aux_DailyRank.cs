/// <summary>The village's button to the ranking. Its rivals go on while the player is at home.</summary>
public class Aux_DailyRank : Aux_ItemBase
{
    const float RivalSeconds = 10;

    static DailyRankModel Model => DailyRankModel.Instance;

    public override bool IsOpen => Model.IsOpenActivity();

    protected override string Label => Model.GetActiveTime();
    protected override bool LooksWhileHidden => true;

    protected override void Created()
    {
        base.Created();
        Repeat(nameof(RivalSeconds), RivalSeconds, RivalSeconds, static () =>
        {
            if (Model.IsOpenActivity())
                Model.UpdateRobotInfo();
        });
    }

    protected override void OnButtonClick()
    {
        if (Model._curDailyRank is not { } ranking)
            return;
        Open(ranking.IsShowStartView ? UINameConst.UIPopupLevelRankingShow : UINameConst.UIPopupLevelRankingStart);
        ranking.IsShowStartView = true;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventDailyRankPop);
    }
}
