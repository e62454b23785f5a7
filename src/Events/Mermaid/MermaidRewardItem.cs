/// <summary>A place of the river in her list: what it costs, or that it is mended. A tap leads there.</summary>
public class MermaidRewardItem : Component
{
    ExchangeReward _config = null!;
    UIPopupMermaidMainController _controller = null!;

    static MermaidModel River => MermaidModel.Instance;

    public void Init(ExchangeReward config, UIPopupMermaidMainController controller)
    {
        (_config, _controller) = (config, controller);
        Object.Find("Consume/Text")!.Get<Label>()!.Text = $"{config.ExchangeScore}";
        UpdateState();
    }

    protected override void Created() => Object.Get<Button>()!.Clicked += OnBtnClick;

    void UpdateState()
    {
        var isMended = River.IsClaimed(_config.RewardId);
        Object.Find("BGNormal")!.ActiveSelf = isMended || River.GetScore() >= _config.ExchangeScore;
        Object.Find("Complete")!.ActiveSelf = isMended;
        Object.Find("Consume")!.ActiveSelf = !isMended;
        if (DecoManager.Instance.FindItem(_config.RewardId) is not { } look)
            return;
        Object.Find("Text")!.GetOrAdd<LocalizeText>().SetTerm(look.Config.name);
        Object.Find("Icon")!.Get<Image>()!.Sprite = RiverChests.PictureOf(_config.RewardId);
    }

    /// <summary>Who paid for a place and left before it got its look goes there, too.</summary>
    void OnBtnClick()
    {
        if (DecoManager.Instance.FindItem(_config.RewardId) is not { Node: var place } || place.IsFinish)
            return;
        AudioManager.Instance.PlaySound(UISoundConst.Click);
        _controller.AnimCloseWindow(() => VillageErrand.GoFor(DecoOperationType.Buy, place));
    }
}
