using static MergePackageUnitType;

/// <summary>A cell that shows one thing of the board, or a slot of the bag.</summary>
public class MergePackageUnit : Component
{
    const string Path = "Prefabs/Merge/MergePackageUnit";

    Image icon = null!;
    LocalizeText levelText = null!, numText = null!, priceText = null!;
    SceneObject thing = null!, price = null!, currency = null!, specialIcon = null!, unseen = null!, tipsBtn = null!;

    public MergePackageUnitType mType { get; private set; }

    /// <summary>The thing shown; null for a slot.</summary>
    public TableMergeItem? mergeItemConfig { get; private set; }

    /// <summary>Called when the cell is clicked; without it, a reward explains itself.</summary>
    public Action? Clicked { get; set; }

    /// <summary>Called when its small button is clicked; without it, the button explains the thing.</summary>
    public Action? TipsClicked { get; set; }

    /// <summary>A new cell in a list.</summary>
    public static MergePackageUnit Make(SceneObject parent) =>
        ResourcesManager.Instance.LoadResource<Template>(Path)!.Make(parent).GetOrAdd<MergePackageUnit>();

    /// <summary>Shows a thing or a slot instead of what was shown.</summary>
    /// <param name="count">How many of the thing, or the price of the slot.</param>
    public void SetItemInfomation(TableMergeItem? itemConfig, MergePackageUnitType type, int count = 0)
    {
        (mergeItemConfig, mType) = (itemConfig, type);
        specialIcon.ActiveSelf = type is vipBag or vipBagUnlock;
        thing.ActiveSelf = itemConfig != null;
        price.ActiveSelf = type is baglock or bagMax;
        currency.ActiveSelf = type == baglock;
        if (type == bagMax)
            priceText.SetTerm("UI_common_max");
        else
            priceText.SetText($"{count}");
        if (itemConfig == null)
            return;
        var isKnown = type != warning || MergeManager.Instance.IsShowedItemId(itemConfig.id);
        (icon.Object.ActiveSelf, unseen.ActiveSelf) = (isKnown, !isKnown);
        icon.Sprite = MergeConfigManager.Instance.GetIcon(itemConfig.id);
        tipsBtn.ActiveSelf = type is bag or vipBag or taskRewards or warning;
        levelText.Object.ActiveSelf = type is bag or vipBag or increasItem;
        levelText.SetTerm("UI_common_level", itemConfig.level);
        numText.Object.ActiveSelf = type == taskRewards;
        numText.SetText(Utils.FormatCount(count));
    }

    protected override void Created()
    {
        LocalizeText.AddBelow(Object);
        (thing, price) = (Object.Find("State1")!, Object.Find("State2")!);
        (specialIcon, currency) = (Object.Find("SpecialIcon")!, price.Find("Price/Currency")!);
        (unseen, tipsBtn) = (thing.Find("IconNone")!, thing.Find("TipsBtn")!);
        icon = thing.Find("Icon")!.Get<Image>()!;
        levelText = thing.Find("LevelText")!.Get<LocalizeText>()!;
        numText = thing.Find("NumText")!.Get<LocalizeText>()!;
        priceText = price.Find("Price/Text")!.Get<LocalizeText>()!;
        Object.Get<Button>()!.Clicked += Click;
        tipsBtn.Get<Button>()!.Clicked += ClickTips;
    }

    void Click()
    {
        if (Clicked != null)
            Clicked();
        else if (mType == taskRewards && !GuideSubSystem.Instance.IsTargetTypeGuide(GuideTargetType.CloseItemInfo))
            MergeInfoView.Instance.OpenMergeInfo(mergeItemConfig, isShowGetResource: true);
    }

    void ClickTips()
    {
        if (TipsClicked != null)
            TipsClicked();
        else
            MergeInfoView.Instance.OpenMergeInfo(mergeItemConfig, isShowGetResource: true, isShowProbability: true);
    }
}
