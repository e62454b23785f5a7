/// <summary>The thank-you for a purchase. Whoever has bought something takes it with any button; others are led to the shop.</summary>
public abstract class PayRebateWindow : UIWindowController
{
    protected abstract IPayRebate Rebate { get; }

    protected override void PrivateAwake()
    {
        GetItem("Root/RewardGroup")!.ShowWares(Rebate.Ids, Rebate.Counts);
        GetItem<LocalizeText>("Root/Button/Text").SetTerm(Rebate.IsCanClaim() ? "UI_button_claim_text" : "ui_recharge_return_button");
        BindEvent("Root/Button", action: _ => Take(static () => UIStoreController.OpenUI("", ShowArea.gem_shop)));
        BindEvent("Root/CloseButton", action: _ =>
        {
            Take(null);
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventRebateClose);
        });
        GetItem("Root/TimeGroup")!.ActiveSelf = !Rebate.IsCanClaim();
        Repeat(nameof(ShowTime), 0, 1, ShowTime);
    }

    void Take(Action? otherwise)
    {
        if (!Rebate.Claim(() => AnimCloseWindow()))
            AnimCloseWindow(otherwise);
    }

    /// <summary>Who has bought nothing in time is not led to the shop any more.</summary>
    void ShowTime()
    {
        GetItem<Label>("Root/TimeGroup/TimeText").Text = Rebate.GetActivityLeftTimeString();
        if (!Rebate.Record.IsPurchase && !Rebate.IsOpened())
            AnimCloseWindow();
    }

    /// <summary>Shows the present as it is after a purchase.</summary>
    protected static void OpenSample(IPayRebate rebate)
    {
        SampleGame.FillOrders(300);
        rebate.Record.IsPurchase = true;
        UIManager.Instance.OpenHomeWindow(rebate.Window);
    }
}

public class UIPopupPayRebateLocalController : PayRebateWindow, IPopsUp, ISampled
{
    protected override IPayRebate Rebate => PayRebateLocalModel.Instance;

    public static bool CanShowUI() => PayRebate.Show(PayRebateLocalModel.Instance);
    public static void OpenSample() => OpenSample(PayRebateLocalModel.Instance);
}

public class UIPopupPayRebateController : PayRebateWindow, IPopsUp, ISampled
{
    protected override IPayRebate Rebate => PayRebateModel.Instance;

    public static bool CanShowUI() => PayRebate.Show(PayRebateModel.Instance);

    public static void OpenSample()
    {
        SampleGame.Announce(PayRebateModel.Instance, hours: 38);
        OpenSample(PayRebateModel.Instance);
    }
}
