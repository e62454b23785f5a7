/// <summary>The river at night: her pearls, her chests, and the places that she would like to have back.</summary>
public class UIPopupMermaidMainController : EventWindow, IPopsUp, ISampled
{
    const string Bar = "Root/SliderGroup", Play = "Root/Button";

    /// <summary>The last chest shows the player what all of it would look like.</summary>
    const int Chests = 3;

    readonly EventListeners events = new();

    static MermaidModel River => MermaidModel.Instance;
    static GuideSubSystem Guide => GuideSubSystem.Instance;

    public static bool CanShowUI() => River.CanShowUI();

    protected override void PrivateAwake()
    {
        for (var chest = 0; chest < Chests; chest++)
        {
            var index = chest;
            BindEvent($"{Bar}/{chest + 1}", action: _ => OnButtonReward(index));
        }
        BindEvent("Root/ButtonHelp", action: static _ => UIManager.Instance.OpenHomeWindow(UINameConst.MermaidHelp));
        BindEvent(Play, action: _ => OnBtnPlay());
        var (last, play) = (GetItem($"{Bar}/{Chests}")!, GetItem(Play)!);
        Guide.RegisterTarget(GuideTargetType.MermaidPreview, last, topLayer: last);
        Guide.RegisterTarget(GuideTargetType.MermaidPlay, play, topLayer: play);
        events.Add(EventEnum.MERMAID_PURCHASE_SUCCESS, _ => UpdateBtnState());
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        // Those that are mended already come last.
        GetItem("Root/Scroll View")!.ShowRows([.. River.GetExchangeRewards.OrderBy(static place => River.IsClaimed(place.RewardId))],
            (cell, place) => cell.GetOrAdd<MermaidRewardItem>().Init(place, this));
        GetItem<Label>("Root/CurrencyGroup/Text").Text = $"{River.GetScore()}";
        var bar = GetItem<Slider>(Bar + "/Slider");
        bar.Maximum = River.GetExchangeRewards.Count;
        bar.Value = River.GetExchangeCount;
        RiverChests.Show(GetItem(Bar)!, River.GetExchangeCount);
        GetItem<Puppet>("Root/Mermaid").Play(River.IsExchangeAll ? "happy" : River.IsCanClaim() ? "eager" : "idle", loops: true);
        Repeat(nameof(UpdateTimeText), 0, 1, UpdateTimeText);
        UpdateBtnState();
        // The last that is due takes the place of the others.
        Guide.Trigger(GuideTriggerPosition.MermaidStart);
        Guide.Trigger(GuideTriggerPosition.MermaidPreview);
        Guide.Trigger(GuideTriggerPosition.MermaidPlay);
    }

    protected override void Destroyed() => events.Clear();

    void UpdateTimeText()
    {
        var text = GetItem("Root/TimeGroup/TimeText")!.GetOrAdd<LocalizeText>();
        if (River.IsExchangeAll)
            text.SetTerm("UI_river_mended");
        else if (River.GetActivityLeftTime() > 0)
            text.SetText(River.GetActivityLeftTimeString());
        else
            text.SetTerm("ui_event_mermaid_extend_time_button2");
    }

    void UpdateBtnState() =>
        GetItem(Play + "/Text")!.GetOrAdd<LocalizeText>().SetTerm(River.IsWaitBuyExtendDay ? "ui_event_mermaid_extend_time_button2" : "UI_button_play");

    void OnBtnPlay()
    {
        if (River.IsWaitBuyExtendDay)
        {
            UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMermaidAddDay);
            return;
        }
        Guide.FinishCurrent(GuideTargetType.MermaidPlay);
        ToBoard();
    }

    /// <summary>Tells what is in a chest; the last one leads to the river as it could be.</summary>
    void OnButtonReward(int index)
    {
        if (index < Chests - 1)
        {
            MergeInfoView.Instance.OpenMergeInfo(River.GetStageRewards[index].RewardId);
            return;
        }
        Guide.FinishCurrent(GuideTargetType.MermaidPreview);
        AnimCloseWindow(static () => VillageErrand.GoFor(DecoOperationType.Preview, River.AllLooks));
    }

    public static void OpenSample()
    {
        RiverSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMermaidMain);
    }
}
