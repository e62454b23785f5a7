/// <summary>The lost purse on the table over the board. When the last level is reached, what is in it can be taken here.</summary>
public class MergeCoinRush : MergeEventTile
{
    static CoinRushModel Model => CoinRushModel.Instance;

    protected override string LeftTime => Model.GetActivityLeftTimeString();

    public override void InitUI()
    {
        Part<Slider>("Slider").Value = (float)Model.Level / Math.Max(1, Model.MaxLevel);
        Part<Label>("Slider/Text").Text = $"{Model.Level}/{Model.MaxLevel}";
        Part("Slider").ActiveSelf = Part("TimeGroup").ActiveSelf = !Model.IsMaxLevel;
        Part("Button").ActiveSelf = Model.IsMaxLevel;
    }

    protected override void Created()
    {
        base.Created();
        Part<Button>("Button").Clicked += Open;
    }

    protected override void RefreshCountDown()
    {
        Model.UpdateTime();
        base.RefreshCountDown();
    }

    protected override void Open()
    {
        if (!Model.IsMaxLevel)
            UIManager.Instance.OpenHomeWindow(UINameConst.UICoinRushMain);
        else if (Model.IsOpened())
        {
            Model.CompletedActivity();
            var rewards = Model.FinialRewards;
            foreach (var reward in rewards.Where(static reward => !UserData.Instance.IsResource(reward.id)))
                GameBIManager.Instance.SendMergeEvent(new() { MergeEventType = MergeEventType.MergeChangeReasonCoinrushMission, itemAId = reward.id });
            CommonRewardManager.Instance.PopCommonReward(rewards, CurrencyGroupManager.Instance.currencyController, autoAddRes: true, new(ItemChangeReason.CoinrushMission));
        }
    }
}
