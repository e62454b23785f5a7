/// <summary>The coin clock on the table over the board. When the last tube is full, what is below its dome can be taken here.</summary>
public class MergeCoinRush : MergeEventTile
{
    readonly EventListeners events = new();

    static CoinRushModel Model => CoinRushModel.Instance;

    protected override string LeftTime => Model.GetActivityLeftTimeString();

    public override void InitUI()
    {
        Part<Slider>("Slider").Value = (float)Model.Level / Math.Max(1, Model.MaxLevel);
        Part<Label>("Slider/Text").Text = $"{Model.Level}/{Model.MaxLevel}";
        Part("Slider").ActiveSelf = !Model.IsMaxLevel;
        Part("Button").ActiveSelf = Model.IsMaxLevel;
        // Both have the same place.
        if (Model.IsMaxLevel)
            Part("TimeGroup").ActiveSelf = false;
    }

    protected override void Created()
    {
        base.Created();
        Part<Button>("Button").Clicked += Open;
        events.Add<CoinsAdded>(_ => InitUI());
    }

    protected override void Destroyed() => events.Clear();

    protected override void RefreshCountDown()
    {
        base.RefreshCountDown();
        InitUI();
    }

    protected override void Open()
    {
        if (!Model.IsMaxLevel)
            UIManager.Instance.OpenHomeWindow(UINameConst.UICoinRushMain);
        else if (Model.IsOpened())
        {
            Model.CompletedActivity();
            CommonRewardManager.Instance.Give(Model.FinialRewards, new(ItemChangeReason.CoinrushMission), MergeEventType.MergeChangeReasonCoinrushMission);
        }
    }
}
