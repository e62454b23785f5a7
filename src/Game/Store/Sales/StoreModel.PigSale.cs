/// <summary>This part keeps the small list of every day, whose first thing costs nothing.</summary>
public partial class StoreModel
{
    static StoragePigSale Pig => Saved.Home.PigSale;

    /// <summary>Today's list.</summary>
    public StoragePigSale GetPigSaleItems()
    {
        if (Pig.ForceRefresh != 0 && !IsOfAnotherDay(Pig.RefreshTime))
            return Pig;
        var rows = AdConfigHandle.Instance.GetPigSale();
        if (rows.Count == 0)
        {
            Log.Error("pigSale刷新失败-----------: the sale has no rows for this player");
            return Pig;
        }
        (Pig.ForceRefresh, Pig.RefreshTime, Pig.TotalRefreshCount) = (1, ServerSeconds, Pig.TotalRefreshCount + 1);
        Pig.Items.Clear();
        foreach (var row in rows)
        {
            var item = new StorageStoreItem { ItemId = row.Item, Price = row.Price, CanBuyCount = row.Times, Site = Pig.Items.Count, PriceType = row.CostType };
            foreach (var percent in row.Increase)
                item.PriceIdex.Add(percent);
            Pig.Items.Add(item);
        }
        UIStoreController.Instance?.ShowPigSale(Pig.Items);
        return Pig;
    }

    public void BuyPigSaleItem(int index)
    {
        if (index == 1)
            EventDispatcher.Instance.DispatchEvent(new ActionCounted(TaskStatisticsModel.CustomType.getShopEnergyBox, 1));
        Pig.Items[index].Count();
    }

    /// <summary>Whether something of today costs nothing and waits to be taken. The shop's button then has a red dot.</summary>
    public bool IsCanBuyFreeStoreItem(out int itemID)
    {
        var free = UnlockManager.IsOpen(UnlockManager.MergeUnlockType.FlashSale)
            ? GetPigSaleItems().Items.FirstOrDefault(item => item is { BuyCount: 0, PriceIdex: [0, ..] })
            : null;
        itemID = free?.ItemId ?? 0;
        return free != null;
    }
}
