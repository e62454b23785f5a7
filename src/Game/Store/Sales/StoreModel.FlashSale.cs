/// <summary>
/// This part draws the things of the board that the shop sells for gems today. A new player's first list is written down; later
/// ones come by chance for what the player has earned so far, with as many lines as can be.
/// </summary>
public partial class StoreModel
{
    /// <summary>No list is longer.</summary>
    public const int FlashSaleCount = 6;

    /// <summary>How another list was paid, for the counts in the save.</summary>
    public enum Refresh { ByItself = -1, Film, Price }

    static ulong ServerSeconds => APIManager.Instance.GetServerTime() / 1000;
    static StorageFlashSale Flash => Saved.Home.FlashSale;

    /// <summary>Today's list.</summary>
    public StorageFlashSale GetFlashSaleItems()
    {
        if (Flash.ForceRefresh == 0 || IsOfAnotherDay(Flash.RefreshTime))
        {
            if (!DrawFlashSale(isAuto: true))
                return Flash;
            (Flash.ForceRefresh, Flash.RefreshTime) = (1, ServerSeconds);
        }
        else if (Flash.Items.Count > FlashSaleCount || Flash.Items.Any(IsOutdated))
        {
            Log.Info("The flash sale is drawn anew, for the tables have changed.");
            DrawFlashSale(isAuto: true, isExtra: false);
        }
        return Flash;
    }

    /// <summary>Draws another list before its time. False if none can be drawn: the old one stays, and nobody pays.</summary>
    public bool RefreshFlashShop(Refresh type)
    {
        if (!DrawFlashSale(isAuto: false))
            return false;
        if (type == Refresh.Film)
            (Flash.RefreshCount_Rv, Flash.Rv_refresh_time) = (Flash.RefreshCount_Rv + 1, ServerSeconds);
        else if (type == Refresh.Price)
            (Flash.RefreshCount_diamonds, Flash.Diamongs_refresh_time) = (Flash.RefreshCount_diamonds + 1, ServerSeconds);
        return true;
    }

    public void BuyFlashSaleItem(int index)
    {
        EventDispatcher.Instance.DispatchEvent(new ActionCounted(TaskStatisticsModel.CustomType.buyFlashSale, 1));
        Flash.Items[index].Count();
    }

    static bool IsOfAnotherDay(ulong seconds) => !Utils.IsSameDay((long)seconds, (long)ServerSeconds);

    static bool IsOutdated(StorageStoreItem item) => item.CanBuyCount == 0 || item.Price == 0 || GameConfigManager.Instance.GetItemConfig(item.ItemId) == null;

    /// <param name="isExtra">Counts as another list; the first two are written down.</param>
    static bool DrawFlashSale(bool isAuto, bool isExtra = true)
    {
        var number = Flash.TotalRefreshCount + (isExtra ? 1 : 0);
        var rows = AdConfigHandle.Instance.GetFlashSales();
        var mine = ForStars([.. rows.Where(row => row.Type == 0)]);
        var written = number < 2 ? rows.FirstOrDefault(row => row.Type == number) : null;
        if ((written ?? mine) is not { } sale)
        {
            Log.Error("闪购刷新失败-----------: the flash sale has no row for this player");
            return false;
        }
        List<StorageStoreItem> drawn = [];
        for (var i = 0; i < sale.GemLocality.Length; i++)
            drawn.Add(Offer(sale, written != null ? i : Draw(sale, drawn), sale.GemLocality[i]));
        if (written == null && !isAuto && !Flash.Items.Any(item => item.BuyCount > 0))
            PutInWhatIsNeeded(sale, drawn);

        (Flash.TotalRefreshCount, Flash.CurConfigGroup) = (number, sale.GroupId);
        Flash.Items.Clear();
        foreach (var item in drawn)
            Flash.Items.Add(item);
        UIStoreController.Instance?.ShowFlashSale(Flash.Items);
        return true;
    }

    /// <summary>The first row for players who have earned no more than its coins, else the one for the richest.</summary>
    static FlashSale? ForStars(List<FlashSale> rows) =>
        rows.Find(row => row.StarNum >= Saved.Home.TotalDecoCoin) ?? rows.MaxBy(row => row.StarNum);

    static StorageStoreItem Offer(FlashSale sale, int index, int site)
    {
        var id = sale.GemItem[index];
        var isProducer = sale.BuildingMergeline.Contains(LineOf(id));
        var item = new StorageStoreItem { ItemId = id, Price = sale.GemPrice[index], CanBuyCount = isProducer ? sale.MaxTimes : sale.GemTimes, Site = site, PriceType = (int)SaleItem.Payment.Gems };
        foreach (var percent in sale.GemIncrease)
            item.PriceIdex.Add(percent);
        return item;
    }

    /// <summary>Draws by weight among the lines that are not there yet. When none is left, any may come again.</summary>
    static int Draw(FlashSale sale, List<StorageStoreItem> drawn)
    {
        var lines = drawn.Select(item => LineOf(item.ItemId)).ToHashSet();
        var isFullOfProducers = lines.Count(sale.BuildingMergeline.Contains) >= sale.MaxLocality;
        int[] weights = [.. sale.GemItem.Select((id, i) =>
            lines.Contains(LineOf(id)) || isFullOfProducers && sale.BuildingMergeline.Contains(LineOf(id)) ? 0 : sale.GmeWighht[i])];
        return Utils.RandomByWeight(weights.Any(weight => weight > 0) ? weights : sale.GmeWighht);
    }

    /// <summary>Who asks for another list without having bought anything is looking for something: an order may need it.</summary>
    static void PutInWhatIsNeeded(FlashSale sale, List<StorageStoreItem> drawn)
    {
        for (var tries = sale.GemItem.Length; tries > 0; tries--)
        {
            var index = Utils.RandomByWeight(sale.GmeWighht);
            var id = sale.GemItem[index];
            if (!TaskModuleManager.Instance.IsTaskNeedInLineItem(id))
                continue;
            var place = drawn.FindLastIndex(item => LineOf(item.ItemId) == LineOf(id));
            var (old, needed) = (drawn[Math.Max(0, place)], Offer(sale, index, 0));
            (needed.Site, needed.CanBuyCount) = (old.Site, old.CanBuyCount);
            drawn[Math.Max(0, place)] = needed;
            return;
        }
    }

    static int LineOf(int id) => GameConfigManager.Instance.GetItemConfig(id)?.in_line ?? 0;
}
