/// <summary>Explains a thing: its line, what it makes or what makes it, and what its next level adds.</summary>
public class UIPopupMergeInformationController : MergeInfoWindow, ISampled
{
    TableMergeItem? itemConfig;
    SceneObject getResourceBut = null!;

    /// <summary>The thing shown, or -1.</summary>
    public int mergeId => itemConfig?.id ?? -1;

    /// <summary>What follows once the player has closed this thing's window for good. The way back to another thing's window is no part of it.</summary>
    internal Action? Asked { get; set; }

    static GameConfigManager Tables => GameConfigManager.Instance;
    static GuideSubSystem Guide => GuideSubSystem.Instance;

    /// <summary>Whether the window offers to show where the thing comes from.</summary>
    public bool IsResourcesActive() => getResourceBut.ActiveSelf;

    /// <summary>Offers all ways to the thing, or none.</summary>
    public void SetResourcesActive(bool isActive) => ShowWays(canFind: isActive, canBuy: isActive);

    /// <summary>Stays open while a step of the tutorial wants the player to leave it by the button, if that is there.</summary>
    public override void ClickUIMask()
    {
        var isHeld = Guide.IsTargetTypeGuide(GuideTargetType.CloseItemInfo) || Guide.IsTargetTypeGuide(GuideTargetType.ClickTaskNeedItem);
        if (!isHeld || !IsResourcesActive())
            base.ClickUIMask();
    }

    /// <summary>Shows a thing.</summary>
    /// <param name="close">Runs once the player has closed the window.</param>
    /// <param name="isShowGetResource">Offers to show where the thing comes from, if it can be found.</param>
    public void SetInfomations(TableMergeItem config, Action? close, bool isShowGetResource)
    {
        (itemConfig, CloseEvent) = (config, close);
        GetItem<Image>("Root/Head/Cell/Icon").Sprite = MergeConfigManager.Instance.GetIcon(config.id);
        GetItem<LocalizeText>("Root/Frame/Title/Text").SetTerm(config.name_key);
        GetItem<LocalizeText>("Root/Head/Text").SetText(() => MergeItemText.Describe(config));
        InitItems(config, isShowGetResource);
        if (OutputsOf(config) is { Count: > 0 } outputs)
            Fill("Root/BottomGroup", "ui_merge_item_information_building", outputs);
        else
            Fill("Root/BottomGroup", "ui_merge_item_information_material", SourcesOf(config));
        Fill("Root/NextLevelGroup", "ui_merge_item_information_next", [.. OutputsOf(Tables.GetItemConfig(config.next_level)).Except(OutputsOf(config))]);
        var isPlain = config.type == (int)MergeItemType.item;
        var canFind = isPlain && (Guide.IsTargetTypeGuide(GuideTargetType.CloseItemInfo)
            || isShowGetResource && MergeMainController.Instance is { IsActive: true } && MergeResourceManager.Instance.HaveMergeItem(config, checkBox: false));
        ShowWays(canFind, canBuy: isPlain ? canFind : isShowGetResource && BoardThings.Instance.Of(config) == null);
        Guide.Trigger(GuideTriggerPosition.InfoDes, $"{config.id}");
    }

    protected override void PrivateAwake()
    {
        base.PrivateAwake();
        getResourceBut = BindClick("Root/GetButton", _ => ShowSource())!;
        BindClick("Root/ShopButton", _ => AnimCloseWindow(static () => UIStoreController.OpenUI("info", ShowArea.flash_sale)));
        Guide.RegisterTarget(GuideTargetType.CloseItemInfo, getResourceBut);
        Guide.RegisterTarget(GuideTargetType.InfoDes, GetItem("Root/Frame/CloseButton")!);
        Guide.Trigger(GuideTriggerPosition.CloseItemInfo);
    }

    static List<TableMergeItem> OutputsOf(TableMergeItem? config) => [.. Existing(config?.output ?? [])];

    /// <summary>The best producer of each source's line that the player has seen, else the source itself.</summary>
    static List<TableMergeItem> SourcesOf(TableMergeItem config) =>
    [
        .. from source in Existing(config.re_line)
           let seen = Existing(Tables.GetMergeLine(source.in_line)?.output ?? []).Where(item => item.output.Length > 0 && MergeManager.Instance.IsShowedItemId(item.id))
           select seen.MaxBy(item => item.level) ?? source,
    ];

    static IEnumerable<TableMergeItem> Existing(IEnumerable<int> ids) => ids.Distinct().Select(Tables.GetItemConfig).OfType<TableMergeItem>();

    /// <param name="canFind">Something that is there gives the thing.</param>
    /// <param name="canBuy">The shop may have it, once it is open to those who look things up.</param>
    void ShowWays(bool canFind, bool canBuy)
    {
        getResourceBut.ActiveSelf = canFind;
        GetItem("Root/ShopButton")!.ActiveSelf = canBuy && UnlockManager.IsOpen(UnlockManager.MergeUnlockType.DescPurchase);
    }

    void InitItems(TableMergeItem config, bool isShowGetResource)
    {
        var list = GetItem("Root/UnitList")!;
        list.DestroyChildren();
        foreach (var item in Tables.GetMergeInLineItems(config.in_line) ?? [config])
            MergeInfoUpCell.Make(list, item, item == config, item == config ? null : () => SetInfomations(item, CloseEvent, isShowGetResource));
    }

    /// <summary>Lists things under a caption; a list without any is hidden.</summary>
    void Fill(string path, string caption, List<TableMergeItem> items)
    {
        var group = GetItem(path)!;
        group.ActiveSelf = items.Count > 0;
        GetItem<LocalizeText>("Text", group).SetTerm(caption);
        var content = GetItem("Content", group)!;
        content.DestroyChildren();
        foreach (var item in items)
            MergeInfoDownCell.Make(content, item);
    }

    void ShowSource()
    {
        var wanted = itemConfig;
        AnimCloseWindow(() =>
        {
            if (!Guide.IsTargetTypeGuide(GuideTargetType.CloseItemInfo))
            {
                MergeResourceManager.Instance.GetMergeResource(wanted, containsSelf: false);
                return;
            }
            // The tutorial itself points to the source.
            Guide.FinishCurrent(GuideTargetType.CloseItemInfo);
            if (MergeMainController.Instance is { IsActive: true })
                MergeGuideLogic.Instance.CheckMergeGuide();
        });
    }

    public static void OpenSample() => MergeInfoView.Instance.OpenMergeInfo(100105, isShowGetResource: true);
}
