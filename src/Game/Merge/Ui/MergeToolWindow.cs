/// <summary>Asks whether a tool shall be used, and shows what comes of it. Whoever opens it does what the answer means.</summary>
public abstract class MergeToolWindow : UIWindow
{
    const float ClickSeconds = 1;

    bool isInit;
    double clickTime = double.NegativeInfinity;

    /// <summary>Called once the window has closed on a yes.</summary>
    public Action? OnConfirm { get; set; }

    /// <summary>Called once the window has closed in any other way.</summary>
    public Action? OnDismiss { get; set; }

    /// <summary>What a thing becomes.</summary>
    protected abstract int ResultOf(TableMergeItem config);

    /// <summary>Shows the thing, what it becomes and the tool. Only the first call counts.</summary>
    public void SetItemId(int id, int toolId)
    {
        if (isInit || GameConfigManager.Instance.GetItemConfig(id) is not { } config)
            return;
        isInit = true;
        Show("Root/ContentGroup/MergePackageUnit1", config);
        Show("Root/ContentGroup/MergePackageUnit2", GameConfigManager.Instance.GetItemConfig(ResultOf(config)));
        FindObj("Root/ContentGroup/Props")!.Get<Image>()!.Sprite = MergeConfigManager.Instance.GetIcon(toolId);
    }

    /// <summary>Any way out but the confirming one is a no.</summary>
    public override void AnimCloseWindow(Action? closeCall = null) => base.AnimCloseWindow(closeCall ?? OnDismiss);

    protected override void PrivateAwake()
    {
        BindClick("Root/ContentGroup/ButtonGroup/ButtonNew", _ => OnConfirmClick());
        BindClick("Root/ContentGroup/ButtonGroup/ButtonReturn", _ => OnBack());
    }

    void OnConfirmClick()
    {
        if (Time.Seconds - clickTime < ClickSeconds)
            return;
        clickTime = Time.Seconds;
        AnimCloseWindow(() => OnConfirm?.Invoke());
    }

    void Show(string path, TableMergeItem? config) =>
        FindObj(path)!.GetOrAdd<MergePackageUnit>().SetItemInfomation(config, MergePackageUnitType.increasItem);
}
