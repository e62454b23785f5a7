/// <summary>The stall of a guest. When it closes for the first time, what it sells moves to the shop.</summary>
public abstract class GuestPackWindow<T> : UIStallController where T : GuestPackModel<T>, new()
{
    protected static T Model => Singleton<T>.Instance;
    protected sealed override IStorePack Pack => Model;
    protected sealed override bool IsOver => Model.IsActiveTimeEnd();

    /// <summary>Reported when it opens.</summary>
    protected abstract GameEventType Seen { get; }

    protected override void OnOpenWindow(params object?[] objs) => GameBIManager.Instance.SendGameEvent(Seen);

    protected override void Buy()
    {
        GameBIManager.Instance.SendGameEvent(Model.PurchaseEvent!.Value, "pack");
        base.Buy();
    }

    protected override void OnCloseWindow(bool destroy)
    {
        base.OnCloseWindow(destroy);
        if (!IsOver && Model.PutIntoStore() && Model.BundleData is { bundleItemList: [var first, ..] } && UIHomeMainController.mainController is { } home)
            FlyGameObjectManager.Instance.ItemFlyLogic(new(first, 0), null, home.ShopTransform);
    }
}

public class UISealPackController : GuestPackWindow<SealPackModel>, IPopsUp, ISampled
{
    protected override GameEventType Seen => GameEventType.GameEventSealPackagePop;

    public static bool CanShowUI() => Model.CanShow();

    public static void OpenSample()
    {
        Model.Record.FinishTime = CommonUtils.GetTomorrow((long)APIManager.Instance.GetServerTime(), 6);
        UIManager.Instance.OpenHomeWindow(UINameConst.UISealPack);
    }
}

public class UIDolphinPackController : GuestPackWindow<DolphinPackModel>, IPopsUp, ISampled
{
    protected override GameEventType Seen => GameEventType.GameEventDolphinPackagePop;

    public static bool CanShowUI() => Model.CanShow();

    public static void OpenSample()
    {
        Model.Record.FinishTime = CommonUtils.GetTomorrow((long)APIManager.Instance.GetServerTime(), 6);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIDolphinPack);
    }
}
