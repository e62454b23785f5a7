/// <summary>Offers a pack with energy.</summary>
public class UIPopupEnergyBuyController : UIStallController, ISampled
{
    protected override IStorePack Pack => EnergyPackageModel.Instance;

    protected override void PrivateAwake()
    {
        base.PrivateAwake();
        GetItem<Label>("Root/TagGroup/Text1").Text = $"−{EnergyPackageModel.Instance.EnergyPackageConfig?.discount}";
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
