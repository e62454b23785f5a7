/// <summary>The painter's table with all eggs, and what is in them.</summary>
public class UIEasterMainController : EventWindow, IPopsUp, ISampled
{
    const string Row = "Root/ScrollView/Viewport/Content";
    const float CellWidth = 150;

    readonly EventListeners events = new();
    readonly List<EasterMainCell> cells = [];

    static EasterModel Model => EasterModel.Instance;

    public override WindowInfo? Info => new(UIWindowLayer.Normal);

    public static bool CanShowUI()
    {
        if (!Model.IsOpened())
            return false;
        OpenUI();
        return true;
    }

    /// <summary>Opens the table, or what announces it to a player who has not begun.</summary>
    public static void OpenUI()
    {
        var isStarted = !Model.IsPreheating() && Model.IsShowStart();
        if (!isStarted)
            GameBIManager.Instance.SendGameEvent(Model.IsPreheating() ? GameEventType.GameEventEasterAdvance : GameEventType.GameEventEasterPop);
        UIManager.Instance.OpenHomeWindow(isStarted ? UINameConst.UIEasterMain : UINameConst.UIEasterStart);
    }

    protected override void PrivateAwake()
    {
        BindEvent("Root/ButtonGroup/GameButton", action: _ => ToBoard());
        BindEvent("Root/ButtonGroup/InfoButton", action: static _ => UIManager.Instance.OpenHomeWindow(UINameConst.UIEasterHelp));
        BindEvent("Root/ButtonGroup/BuyButton", action: static _ => UIManager.Instance.OpenHomeWindow(UINameConst.UIEasterShop));
        BindEvent("Root/ButtonGroup/HelpButton", action: _ => Leave(DecoOperationType.Preview, [.. Model.Eggs.Where(static egg => egg.IsBuild).SelectMany(static egg => egg.RewardId).Where(EasterModel.IsLook)]));
        CountDown("Root/TimeGroup/TimeText", Model.GetActivityLeftTimeString, static () => Model.GetActivityLeftTime() == 0, () => AnimCloseWindow(static () => UIEasterEndController.CanShowUI()));
        events.Add(EventEnum.EASTER_CLAIM, _ => RefreshUI());
        events.Add<ItemPaid>(_ => RefreshUI());
        var (row, model) = (GetItem(Row)!, GetItem(Row + "/EasterMainCell")!);
        foreach (var egg in Model.Eggs)
        {
            var cell = model.Copy(row).GetOrAdd<EasterMainCell>();
            cell.Init(egg, () => Take(cell), () => Leave(DecoOperationType.Preview, EasterModel.LooksIn(cell.Rewards)));
            cells.Add(cell);
        }
        model.ActiveSelf = false;
    }

    protected override void Destroyed() => events.Clear();

    protected override void OnOpenWindow(params object?[] objs)
    {
        RefreshUI();
        // The one that may be opened has its neighbour before it; the one that gets its paint comes first.
        var ready = cells.FindIndex(static cell => cell.Status == EasterMainCell.RewardStatus.CanClaim);
        GetItem(Row)!.Rect!.AnchoredPosition = new((ready >= 0 ? 1 - ready : -Model.CurIndex) * CellWidth, 0);
    }

    void RefreshUI()
    {
        cells.ForEach(static cell => cell.Refresh());
        GetItem("Root/ButtonGroup/BuyButton")!.ActiveSelf = EasterPackModel.Instance.CanSell;
        if (Model.GetIndexData(Model.CurIndex) is not { } stage)
            return;
        var before = Model.GetIndexData(Model.CurIndex - 1)?.Score ?? 0;
        var (done, all) = (Math.Max(0, Model.TotalScore - before), stage.Score - before);
        GetItem<Label>("Root/Slider/Text").Text = $"{done}/{all}";
        GetItem<Label>("Root/Slider/Lv/Text").Text = $"{stage.Id}";
        GetItem<Slider>("Root/Slider").Value = (float)done / all;
        var way = GetItem<Slider>(Row + "/Slider");
        way.Maximum = Model.Eggs.Count;
        way.Value = Model.IsMax() ? stage.Id : stage.Id - 1;
    }

    void Take(EasterMainCell cell)
    {
        if (!Model.Claim(cell.Egg))
            return;
        AudioManager.Instance.PlaySound(SoundId.Reward);
        cell.Refresh();
        EasterMainCell.Fly(cell.Rewards, cell.Object.Position);
        if (EasterModel.LooksIn(cell.Rewards) is not { Count: > 0 } looks)
            ShowPurse("Root/TimeGroup", "Root/ButtonGroup/CloseButton", "Root/ButtonGroup/InfoButton");
        else if (DecoManager.Instance.FindNodeByItem(looks[0]) is { IsOwned: true })
            Leave(DecoOperationType.Install, looks);
        else
            CommonUtils.OpenCommonConfirmWindow(new() { DescString = "ui_easter_node_lock_tips" });
    }

    /// <summary>Goes to places of the village, to see what they could look like, or do from now on.</summary>
    void Leave(DecoOperationType errand, IReadOnlyList<int> looks)
    {
        cells.ForEach(static cell => cell.HideGetBtn());
        AnimCloseWindow(() => VillageErrand.GoFor(errand, looks));
    }

    public static void OpenSample()
    {
        EasterSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIEasterMain);
    }
}
