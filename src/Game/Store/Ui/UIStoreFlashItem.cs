/// <summary>One of the things that came fresh today.</summary>
public class UIStoreFlashItem : UIStoreSaleItem
{
    protected override void CountPurchase() => StoreModel.Instance.BuyFlashSaleItem(Index);
    protected override void ReportClick(string word) => GameBIManager.Instance.SendGameEvent(GameEventType.GameEventShopFlashsaleBuy, word);
    protected override void ReportSale(string word) => GameBIManager.Instance.SendGameEvent(GameEventType.GameEventShopFlashsaleGet, word, $"{Item.ItemId}");
    protected override void Explain() => WareCell.Explain(Item.ItemId);
}
