/// <summary>Sells a rooster, who finds chicks and sweets as the rabbit does.</summary>
public class UIEasterShopController : GuestPackWindow<EasterPackModel>, IPopsUp, ISampled
{
    protected override GameEventType Seen => GameEventType.GameEventEasterPackagePop;

    public static bool CanShowUI() => Model.CanShow();

    public static void OpenSample()
    {
        EasterSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIEasterShop);
    }
}
