public enum StoreSaleGemType { Normal, HandselMultiples, SecondDiscount, BuyGetFree, BuyGetSpin }

/// <summary>A sale of gems, which runs for some time or until somebody ends it.</summary>
public class StoreSaleConfig
{
    StoreSaleGemType _storeSaleType;

    public int ShopItemId, StoreSaleData1, StoreSaleData2, StoreSaleData3;
    public string Config = "", OpenType = "", OpenTypeParam = "", StoreSaleInsId = "";

    /// <summary>In milliseconds since 1970.</summary>
    public ulong StartTime, EndTime;
    public bool ManualEnd;

    /// <summary>What is on sale now.</summary>
    public StoreSaleGemType StoreSaleType
    {
        get => GetStoreSaleType(ignoreEndTime: false);
        set => _storeSaleType = value;
    }

    public StoreSaleGemType GetStoreSaleType(bool ignoreEndTime)
    {
        var now = (ulong)Time.DeviceMilliseconds;
        return StartTime < now && !ManualEnd && (ignoreEndTime || now < EndTime) ? _storeSaleType : StoreSaleGemType.Normal;
    }
}
