namespace IAPChecker;

/// <summary>What there is to tell: things, a ticket of some kind, or that nobody knows.</summary>
public enum UIType { Item, Vip, ContactUs }

public enum UIVipType { BpGoldenTicket, BpGoldenKey, RvShopVip, BpLevelAdd }

/// <summary>What became of a purchase.</summary>
public sealed record UIData(UIType UIType)
{
    public UIVipType UIVipType { get; init; }
    public IReadOnlyList<int> ItemIds { get; init; } = [];
    public IReadOnlyList<int> ItemCounts { get; init; } = [];

    /// <summary>Shows one of the things and its count in a cell.</summary>
    public Action<SceneObject, int, int> Show { get; init; } = WareCell.Show;

    /// <summary>Runs however the window closes.</summary>
    public Action? OnCallback { get; init; }
}

/// <summary>Tells what became of a purchase that was cut short and came to its end later. The player has the things already.</summary>
public class UIMainController : UIWindowController, ISampled
{
    const string Path = "IAPChecker/Prefabs/UIMain";

    UIData data = new(UIType.ContactUs);

    public static void Open(UIData data) => UIManager.Instance.OpenHomeWindow(Path, data);

    protected override void PrivateAwake()
    {
        BindEvent("Root/Item/ClaimButton", action: _ => AnimCloseWindow());
        BindEvent("Root/Vip/ClaimButton", action: _ => AnimCloseWindow());
        BindEvent("Root/ContactUs/ContactButton", action: _ => AnimCloseWindow(() => UIManager.Instance.OpenHomeWindow(UINameConst.UIContactUs, false)));
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        data = (UIData)objs[0]!;
        foreach (var type in Enum.GetValues<UIType>())
            GetItem($"Root/{type}")!.ActiveSelf = type == data.UIType;
        GetItem("Root/Item/Items")!.ShowRows([.. data.ItemIds.Zip(data.ItemCounts)], (cell, thing) => data.Show(cell, thing.First, thing.Second));
        GetItem<Image>("Root/Vip/Picture").Sprite = Runtime.Current.Assets.Sprite($"ShopAtlas/{data.UIVipType}");
    }

    protected override void OnCloseWindow(bool destroy) => data.OnCallback?.Invoke();

    public static void OpenSample() => Open(new(UIType.ContactUs));
}
