/// <summary>A bundle of things for money, as a row of the shop names it. Its template is that of the packs of the day.</summary>
public class UIStoreBundleItem : UIStoreBaseItem
{
    protected override SceneObject BuyButton => Part("BuyButton");

    public override void Refresh()
    {
        if (GlobalConfigManager.Instance.GetTableBundleByShopID(ID) is not { } bundle)
        {
            Log.Error($"shopConfig is Null {ID}");
            return;
        }
        Part<LocalizeText>("TitleText").SetTerm(bundle.name);
        Part<Label>("BuyButton/Text").Text = StoreModel.Instance.GetPrice(ID);
        Part("RewardGroup").ShowWares(bundle.bundleItemList, bundle.bundleItemCountList);
    }

    protected override void PrivateAwake()
    {
        // It neither runs out nor ends.
        foreach (var part in (ReadOnlySpan<string>)["TipGroup", "TimeGroup"])
            Object.Find(part)?.ActiveSelf = false;
    }
}
