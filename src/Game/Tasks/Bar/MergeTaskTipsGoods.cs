/// <summary>A thing that an order asks for, on its card. A tap tells where it comes from.</summary>
public partial class MergeTaskTipsGoods : Component
{
    Image icon = null!;
    LocalizeText count = null!;
    SceneObject doneGo = null!, warningGo = null!;
    Vector2 iconPlace;
    TableMergeItem? tableMergeItem;

    /// <summary>The thing, or -1.</summary>
    public int id => tableMergeItem?.id ?? -1;

    /// <summary>There are as many as are wanted.</summary>
    public bool IsThere => doneGo.ActiveSelf;

    /// <summary>Shows a thing; one without a picture leaves what is there.</summary>
    public void SetImageIcon(TableMergeItem row)
    {
        if (MergeConfigManager.Instance.GetSprite(row.image) is not { } sprite)
        {
            Log.Error($"任务配置表所需物品名称出错:{row.image} (there is no such picture)");
            return;
        }
        (tableMergeItem, icon.Sprite) = (row, sprite);
        icon.Object.Rect!.AnchoredPosition = iconPlace + new Vector2(0, row.offsetY);
    }

    /// <summary>Shows how many there are of how many, unless only one is wanted, and whether that is enough.</summary>
    public void Show(int have, int need)
    {
        count.SetText(need > 1 ? $"{have}/{need}" : "");
        doneGo.ActiveSelf = have >= need;
        if (have >= need)
            warningGo.ActiveSelf = false;
    }

    /// <summary>Explains the thing, and where it comes from.</summary>
    public void ShowTips()
    {
        if (tableMergeItem == null)
            return;
        AudioManager.Instance.PlaySound(UISoundConst.Click);
        GuideSubSystem.Instance.FinishCurrent(GuideTargetType.ClickTaskNeedItem);
        MergeInfoView.Instance.OpenMergeInfo(tableMergeItem, isShowGetResource: true);
    }

    protected override void Created()
    {
        icon = Object.Find("Icon")!.Get<Image>()!;
        iconPlace = icon.Object.Rect!.AnchoredPosition;
        count = Object.Find("Num")!.GetOrAdd<LocalizeText>();
        (doneGo, warningGo) = (Object.Find("Done")!, Object.Find("Mark")!);
        warningGo.ActiveSelf = false;
        Object.Get<Button>()!.Clicked += ShowTips;
    }
}
