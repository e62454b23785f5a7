/// <summary>The bar below the board: tells about the chosen thing, and offers what can be done with it.</summary>
public partial class MergeClickTips : Component
{
    const int NoCell = -1;
    const float TitleHeight = 44, Edge = 12;
    const float Margin = 20, PictureWidth = 116, ButtonGap = 6;

    readonly EventListeners events = new();
    Image icon = null!;
    LocalizeText titleText = null!, contentText = null!, cdContentText = null!, cdText = null!, explainText = null!;
    LocalizeText coinText = null!, diamondsText = null!, speedBtnText = null!, timeText = null!, rvBtnDesText = null!;
    SceneObject gift = null!, texts = null!, buttons = null!, cdGroup = null!, explainGroup = null!, energyBG = null!, tipsBtn = null!;
    SceneObject sellBtn = null!, destoryBtn = null!, speedBtn = null!, timeBtn = null!, undoBtn = null!, thumbtackBtn = null!, rvBtn = null!, rvBtn2 = null!;

    int selecGridIndex = NoCell;

    /// <summary>The chosen thing; null while nothing is chosen.</summary>
    public TableMergeItem? curMergeItem { get; private set; }

    static MergeManager Model => MergeManager.Instance;
    static MergeConfigManager Rules => MergeConfigManager.Instance;

    /// <summary>What lies in the chosen cell.</summary>
    StorageMergeItem boardItem => Model.GetBoardItem(selecGridIndex)!;

    /// <summary>Says that nothing is chosen.</summary>
    public void SetNoFocusStatus()
    {
        (selecGridIndex, curMergeItem) = (NoCell, null);
        Clear();
        titleText.SetText("");
        LeaveRoom(forTitle: false);
        SetTipContentText("UI_info_text1");
    }

    /// <summary>Shows whether the line of the chosen thing still has a gift for who looks it up.</summary>
    public void ShowGift() =>
        gift.ActiveSelf = curMergeItem != null && GameConfigManager.Instance.GetMergeInLineItems(curMergeItem.in_line)?.Any(item => Model.HasGalleryGift(item.id)) == true;

    protected override void Created()
    {
        icon = Find("TipBtn/Icon").Get<Image>()!;
        gift = Find("TipBtn/Gift");
        texts = Find("Texts");
        buttons = Find("Buttons");
        cdGroup = Find("Texts/CdGroup");
        explainGroup = Find("ExplainGroup");
        (titleText, contentText) = (Text("Texts/TitleText"), Text("Texts/ContentText"));
        (cdContentText, cdText, explainText) = (Text("Texts/CdGroup/Text"), Text("Texts/CdGroup/CdText"), Text("ExplainGroup/NumText"));
        energyBG = Find("EnergyBG");
        tipsBtn = Bind("TipBtn", OnClickTipsBtn);
        sellBtn = Bind("Buttons/SellBtn", OnClickSell);
        destoryBtn = Bind("Buttons/DestroyBtn", OnClickSell);
        speedBtn = Bind("Buttons/SpeedBtn", () => OnSpeedUp(useRv: false));
        timeBtn = Bind("Buttons/TimeBtn", OnClickTime);
        undoBtn = Bind("Buttons/UndoBtn", UndoOperate);
        thumbtackBtn = Bind("Buttons/ThumbtackBtn", Thumbtack);
        rvBtn = Bind("Buttons/Rv1", () => PlayVideo(ADConstDefine.RV_BULIDING_CD));
        rvBtn2 = Bind("Buttons/Rv2", () => PlayVideo(ADConstDefine.RV_BUBBLE_OPEN));
        AdPlacementMonitor.Bind(rvBtn, ADConstDefine.RV_BULIDING_CD);
        AdPlacementMonitor.Bind(rvBtn2, ADConstDefine.RV_BUBBLE_OPEN);
        (coinText, diamondsText, speedBtnText) = (Text("Buttons/SellBtn/Price/Text"), Text("Buttons/SpeedBtn/Price/Text"), Text("Buttons/SpeedBtn/SpeedUpText"));
        (timeText, rvBtnDesText) = (Text("Buttons/TimeBtn/Price/Text"), Text("Buttons/Rv1/VideoText"));
        events.Add<CellSelected>(OnSelectGrid);
        events.Add<CellChanged>(OnCellChanged);
        RegisterTargets();
        SetNoFocusStatus();
        Model.ResumAllCdTime();
    }

    protected override void Destroyed() => events.Clear();

    /// <summary>Gives the texts the room that picture and buttons leave.</summary>
    protected override void LateUpdated()
    {
        var left = tipsBtn.ActiveSelf ? PictureWidth : Margin;
        var right = Margin;
        for (var i = 0; i < buttons.Children.Count; i++)
            right += buttons.Children[i].ActiveSelf ? buttons.Children[i].Rect!.Width + ButtonGap : 0;
        if (texts.Rect!.OffsetMin.X == left && texts.Rect.OffsetMax.X == -right)
            return;
        texts.Rect.OffsetMin = new(left, 0);
        texts.Rect.OffsetMax = new(-right, 0);
    }

    protected override void Paused(bool paused)
    {
        if (paused)
            return;
        // A video goes on, and so do the bubbles that wait for its end.
        if (AdSubSystem.Instance.PlayingAdState == 0)
            Model.ResumAllCdTime();
        Board?.RefreshGridsStatus();
    }

    static string Localized(string key) => LocalizationManager.Instance.GetLocalizedString(key);

    SceneObject Find(string path) => Object.Find(path) ?? throw new InvalidOperationException($"The information bar has no \"{path}\".");
    LocalizeText Text(string path) => Find(path).GetOrAdd<LocalizeText>();

    SceneObject Bind(string path, Action action)
    {
        var part = Find(path);
        part.Get<Button>()!.Clicked += action;
        return part;
    }

    void OnSelectGrid(CellSelected selected)
    {
        selecGridIndex = selected.Id > 0 ? selected.Index : NoCell;
        Refresh();
    }

    void OnCellChanged(CellChanged cell)
    {
        if (cell.Index != selecGridIndex)
            return;
        // The board lets go of a cell whose thing was exchanged, as that of a burst bubble is.
        if (Model.IsBoardItemExist(cell.Index) && boardItem.Id != curMergeItem?.id)
            Board?.SelectFocus(cell.Index, isMergeAnim: false, isPlayAnim: false);
        else
            Refresh();
    }

    /// <summary>Shows the chosen cell as the model has it.</summary>
    void Refresh()
    {
        curMergeItem = Model.IsBoardItemExist(selecGridIndex) && !Model.IsBox(selecGridIndex) ? GameConfigManager.Instance.GetItemConfig(boardItem.Id) : null;
        if (curMergeItem == null)
        {
            var isBox = Model.IsBox(selecGridIndex);
            SetNoFocusStatus();
            if (isBox)
                SetTipContentText("UI_info_box");
            return;
        }
        Clear();
        ShowThing(curMergeItem);
        switch ((MergeItemStatus)boardItem.State)
        {
            case MergeItemStatus.locked:
                SetSpeedButton("button_unlock", PriceOrNone(curMergeItem.unlcok_cost_net));
                SetTipContentText("item_note_text30");
                break;
            case MergeItemStatus.open:
                SetSpeedUpStatus(curMergeItem);
                break;
            case MergeItemStatus.bubble:
                SetBubbleStatus(curMergeItem);
                break;
            case MergeItemStatus.time:
                SetTimeStatus(curMergeItem);
                break;
        }
    }

    void Clear()
    {
        CancelRepeat(nameof(Tick));
        cdCost = null;
        foreach (var part in (ReadOnlySpan<SceneObject>)[tipsBtn, energyBG, explainGroup, sellBtn, destoryBtn, speedBtn, timeBtn, undoBtn, thumbtackBtn, rvBtn, rvBtn2])
            part.ActiveSelf = false;
    }

    void ShowThing(TableMergeItem config)
    {
        // A bubble needs the room for its buttons.
        tipsBtn.ActiveSelf = !MergeManager.IsBubble(boardItem);
        icon.Sprite = Rules.GetIcon(config.id);
        ShowGift();
        energyBG.ActiveSelf = MergeManager.IsInFrenzy(config);
        explainGroup.ActiveSelf = Rules.IsOmnipoten(config.id) || Rules.IsSplit(config.id);
        explainText.SetText($"{boardItem.BoosterFactor}");
        LeaveRoom(forTitle: true);
        titleText.SetText(() =>
        {
            var level = LocalizationManager.FormatCSharp(Localized("UI_item_level_value"), config.level);
            // A full-width bracket brings its own space.
            return Localized(config.name_key) + (level.StartsWith('（') ? "" : " ") + level;
        });
        ShowContent();
        contentText.SetText(() => MergeItemText.Describe(config));
    }

    /// <summary>Without a title the text stands in the middle.</summary>
    void LeaveRoom(bool forTitle)
    {
        var content = contentText.Object;
        content.Rect!.OffsetMax = new(0, forTitle ? -TitleHeight : -Edge);
        content.Get<Label>()!.Align = new(0, forTitle ? 1 : 0.5f);
    }

    /// <summary>Shows the text of a key instead of a clock.</summary>
    void SetTipContentText(string key)
    {
        ShowContent();
        contentText.SetTerm(key);
    }

    void ShowContent() => (contentText.Object.ActiveSelf, cdGroup.ActiveSelf) = (true, false);
}
