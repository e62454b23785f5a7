/// <summary>Offers a pack with energy.</summary>
public class UIPopupEnergyBuyController : UIStallController, ISampled
{
    protected override IStorePack Pack => EnergyPackageModel.Instance;
    protected override bool IsOver => EnergyPackageModel.Instance.GetPackageLeftTime() == 0;

    protected override void PrivateAwake()
    {
        base.PrivateAwake();
        if (int.TryParse(EnergyPackageModel.Instance.EnergyPackageConfig?.discount.TrimEnd('%'), out var percent))
            GetItem<Label>("Root/TagGroup/Text1").Text = GoodsPrice.SavingText(percent);
    }

    protected override void Buy()
    {
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventEnergyPackagePurchase);
        base.Buy();
    }

    public static void OpenSample()
    {
        EnergyPackageModel.Instance.StorageEnergyPackage.LastInCdTime = (long)APIManager.Instance.GetServerTime();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupEnergyBuy);
    }
}
