/// <summary>The village card, which makes many things better for some days.</summary>
public class MasterCardModel : Singleton<MasterCardModel>
{
    const int MoreEnergy = 100;

    static StorageMasterCard Record => StorageManager.Instance.GetStorage<StorageHome>().MasterCard;

    /// <summary>Whether the player has a card that is still good.</summary>
    public bool IsBuyMasterCard => Record.EndTime > 0 && (ulong)Record.EndTime > APIManager.Instance.GetServerTime();

    /// <summary>Slots that the card adds to the bag.</summary>
    public int GetAddBagNum() => IsBuyMasterCard ? Record.AddBagNum : 0;

    /// <summary>How far the card lifts the energy that comes back by itself.</summary>
    public int GetMaxEnergy() => MoreEnergy;

    /// <summary>Percent by which producers give more.</summary>
    public int GetProductAddPre() => 0;

    /// <summary>Purchases of gems that the card still adds to.</summary>
    public int GetPayDouble() => Record.LeftPayDoubleCount;
    public void SetPayDouble(int count) => Record.LeftPayDoubleCount = count;

    /// <summary>Percent that it adds to them.</summary>
    public int GetPayDoublePre() => 0;

    /// <summary>Percent by which some producers wait less.</summary>
    public int GetReduceCDPre() => 0;
}
