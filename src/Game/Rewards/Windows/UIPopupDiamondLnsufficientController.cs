/// <summary>Tells how many gems are missing, and leads to where there are more: a film that earns some, and the shop.</summary>
public class UIPopupDiamondLnsufficientController : UIWindowController, ISampled
{
    Action? follow;

    protected override void PrivateAwake()
    {
        BindEvent("Root/Ways/Button", action: _ => AnimCloseWindow(follow));
        BindEvent("Root/Ways/ButtonRv", action: _ => AnimCloseWindow(static () => UIManager.Instance.OpenHomeWindow(UINameConst.UIBuyDiamond)))!
            .ActiveSelf = AdSubSystem.Instance.CanPlayRV(ADConstDefine.RV_GET_DIAMOND);
        GetItem<LocalizeText>("Root/Ways/ButtonRv/Text").SetText(FilmButton.PayOf(ADConstDefine.RV_GET_DIAMOND));
    }

    /// <summary>Takes what leads to more gems, or nothing, and the price that could not be paid.</summary>
    protected override void OnOpenWindow(params object?[] objs)
    {
        if (objs is not [var action, int needed, ..])
            return;
        follow = action as Action;
        var missing = Math.Max(0, needed - UserData.Instance.GetRes((int)UserData.ResourceId.Diamond));
        GetItem<LocalizeText>("Root/BubbleGroup/Text").SetTerm("ui_deficient_gmes_desc", missing);
        GetItem<LocalizeText>("Root/BubbleGroup/Num").SetText($"{needed}");
    }

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupDiamondLnsufficient, null, 300);
}
