/// <summary>Asks whether a thing shall be split, for gems or for a film. Whoever opens it does what the answer means.</summary>
public class MergeSpliteController : UIWindowController, ISampled
{
    const string Content = "Root/ContentGroup/";

    /// <summary>Runs once the window has closed on a yes; hears whether a film has paid.</summary>
    public Action<bool>? onSpliteCallBack { get; set; }

    /// <summary>Shows the thing, the two that it becomes, and the price.</summary>
    public void SetItemId(int id)
    {
        if (GameConfigManager.Instance.GetItemConfig(id) is not { } config)
            return;
        var lower = MergeConfigManager.Instance.GetLastLevelItemConfig(id);
        Show("MergePackageUnit", config);
        Show("MergePackageUnit1", lower);
        Show("MergePackageUnit2", lower);
        new GoodsPrice(GetItem(Content + "DiamondButton")!).Show(UserData.ResourceId.Diamond, config.Gem_split);
    }

    protected override void PrivateAwake()
    {
        BindClick(Content + "DiamondButton", _ => Answer(useRv: false));
        UIAdRewardButton.Create(ADConstDefine.RV_BULIDING_CD, UIAdRewardButton.ButtonStyle.Disable, GetItem(Content + "RvButton")!, isSeen =>
        {
            if (isSeen)
                Answer(useRv: true);
        }, isOutReward: true);
    }

    void Show(string cell, TableMergeItem? config) =>
        GetItem(Content + cell)!.GetOrAdd<MergePackageUnit>().SetItemInfomation(config, MergePackageUnitType.increasItem);

    void Answer(bool useRv)
    {
        if (!MergeManager.Instance.MergeBoardIsFull())
            AnimCloseWindow(() => onSpliteCallBack?.Invoke(useRv));
    }

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow<MergeSpliteController>(UINameConst.MergeSplite)?.SetItemId(1006);
}
